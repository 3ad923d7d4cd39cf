namespace VelModule.TeamRef;

/// <param name="SendTime">Unix time in milliseconds.</param>
/// <param name="UId">Id of the message. Empty if there is no message.</param>
/// <param name="Sender">Name of the sender.</param>
/// <param name="SenderId">Id of the sender.</param>
/// <param name="Message">Text of the message. Some types store other data in it.</param>
public sealed record ChatMessage(long SendTime, string UId, string Sender, string SenderId, string Message, ChatType Type)
{
    public static readonly ChatMessage Empty = new(0, "", "", "", "", ChatType.None);

    public ChatMessage(DataSnapshot snap)
        : this(
            snap.Child("send_time").ToInt64(), snap.Child("uid").ToStr() ?? "", snap.Child("sender").ToStr() ?? "",
            snap.Child("sender_id").ToStr() ?? "", snap.Child("msg").ToStr() ?? "", (ChatType)snap.Child("type").ToInt32())
    {
    }

    /// <summary>Ids of the players who have answered this request with a life.</summary>
    public IReadOnlyList<string> Helpers => Type == ChatType.HeartRequest ? Message.Split('|', StringSplitOptions.RemoveEmptyEntries) : [];
}
