using System.ComponentModel;
using Tarnwick;
using VelModule.SimpleJsonBase;

namespace Coppermere.Account;

/// <summary>What a player thinks of the game. He sends it to the makers on purpose, whatever they may count, and it doesn't tell who he is.</summary>
/// <param name="Stars">1 to 5.</param>
/// <param name="Line">His own words; may be empty, but never left out.</param>
/// <param name="Version">The version that he has played.</param>
public sealed record Opinion(int Stars, [property: DefaultValue(null)] string Line, string Version)
{
    private const float Patience = 10; // seconds

    /// <returns>Whether the makers have it.</returns>
    public async Task<bool> Send()
    {
        var server = new BackendClient("Opinions", Patience);
        return await server.CallRestApi<Receipt>(PlatformContext.ConfigurationTable.OpinionUrl, SimpleJsonConverter.Serialize(this)) is { result: Success };
    }

    /// <summary>What the server answers.</summary>
    internal sealed record Receipt(string result);
}
