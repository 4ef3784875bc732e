export { checkIDCard, readIDCard, type IdCardHolder } from '@contract/wire/idCard'
