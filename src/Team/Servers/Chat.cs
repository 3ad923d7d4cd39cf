using System.Text.Json.Nodes;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Access to the messages of a team's chat.</summary>
internal static class Chat
{
    private const int MaxMessages = 100;

    /// <summary>Returns all messages, oldest first.</summary>
    public static List<ChatMessage> Messages(TeamCall call, Team team) =>
        [.. call.Read("chat_list", team.ChatId).Children.Select(message => new ChatMessage(message)).OrderBy(message => message.SendTime)];

    public static ChatMessage Find(TeamCall call, Team team, string? messageId, ChatType type = ChatType.None)
    {
        var node = call.Read("chat_list", team.ChatId, messageId);
        TeamCall.Require(node.Exists, ErrorCode.NotExistChatMessageID);
        var message = new ChatMessage(node);
        TeamCall.Require(type == ChatType.None || message.Type == type, ErrorCode.ChatTypeMismatch);
        return message;
    }

    /// <summary>Adds a message with a unique time. Deletes the oldest messages if there are too many, but keeps requests to join.</summary>
    public static ChatMessage Add(TeamCall call, Team team, User sender, ChatType type, string text)
    {
        var messages = Messages(call, team);
        var time = Math.Max(call.Now, messages.Count == 0 ? 0 : messages[^1].SendTime + 1);
        var message = new ChatMessage(time, $"{time}-{Guid.NewGuid():N}", sender.Name, sender.UId, text, type);
        Write(call, team, message);
        foreach (var old in messages.Where(old => old.Type != ChatType.JoinRequest).Take(messages.Count + 1 - MaxMessages)) Remove(call, team, old);
        return message;
    }

    public static void Write(TeamCall call, Team team, ChatMessage message) => call.Write(
        new JsonObject
        {
            ["uid"] = message.UId,
            ["send_time"] = message.SendTime,
            ["sender"] = message.Sender,
            ["sender_id"] = message.SenderId,
            ["msg"] = message.Message,
            ["type"] = (int)message.Type,
        },
        "chat_list", team.ChatId, message.UId);

    public static void Remove(TeamCall call, Team team, ChatMessage message) => call.Write(null, "chat_list", team.ChatId, message.UId);

    /// <summary>Deletes all messages of one type that a player has sent.</summary>
    public static void RemoveAll(TeamCall call, Team team, string userId, ChatType type)
    {
        foreach (var message in Messages(call, team).Where(message => message.SenderId == userId && message.Type == type)) Remove(call, team, message);
    }
}
