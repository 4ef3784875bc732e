/** Each is one sign of two 16-bit units. */
export const emojis = Array.from(
  '😀😃😄😁😆😅😂🤣😊😇🙂🙃😉😌😍😘😗😙😚😋😛😜😝🤗🤔🤐😐😑😶😏😒🙄😬😔😪😴😷🤒🤕🤢🤧😵😎🤓😕😟🙁😮😯😲😳😦😧😨😰😥😢😭😱😖😣😞😓😩😫😤😡😠👍👎👌👏🙏💪👀👋🤝💊💉🌡🏥🌹🌻🌞🎉🎁🍵🍎🍚',
)
