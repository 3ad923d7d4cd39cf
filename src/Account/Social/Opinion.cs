using System.ComponentModel;
using Tarnwick;
using VelModule.SimpleJsonBase;

namespace Coppermere.Account;

/// <summary>Feedback that a player chooses to send, even without consent to analytics. It is anonymous.</summary>
/// <param name="Stars">1 to 5.</param>
/// <param name="Line">Text that the player has written. May be empty, but the server requires the field.</param>
public sealed record Opinion(int Stars, [property: DefaultValue(null)] string Line, string Version)
{
    private const float Timeout = 10; // seconds

    /// <returns>Whether the server has received the feedback.</returns>
    public async Task<bool> Send()
    {
        var server = new BackendClient("Opinions", Timeout);
        return await server.CallRestApi<Receipt>(PlatformContext.ConfigurationTable.OpinionUrl, SimpleJsonConverter.Serialize(this)) is { result: Success };
    }

    internal sealed record Receipt(string result);
}
