namespace VelModule.TeamRef;

/// <param name="SendTime">In milliseconds since 1970.</param>
/// <param name="UId">Its own; empty if there is no message.</param>
/// <param name="Sender">The name of whoever says it.</param>
/// <param name="SenderId">His id.</param>
/// <param name="Message">The words, unless its type has other uses for them.</param>
/// <param name="Type">What it is about.</param>
public sealed record ChatMessage(long SendTime, string UId, string Sender, string SenderId, string Message, ChatType Type)
{
    public static readonly ChatMessage Nothing = new(0, "", "", "", "", ChatType.None);

    public ChatMessage(DataSnapshot snap)
        : this(
            snap.Child("send_time").ToInt64(), snap.Child("uid").ToStr() ?? "", snap.Child("sender").ToStr() ?? "",
            snap.Child("sender_id").ToStr() ?? "", snap.Child("msg").ToStr() ?? "", (ChatType)snap.Child("type").ToInt32())
    {
    }

    /// <summary>Of a request for lives: who has given one.</summary>
    public IReadOnlyList<string> Helpers => Type == ChatType.HeartRequest ? Message.Split('|', StringSplitOptions.RemoveEmptyEntries) : [];
}
