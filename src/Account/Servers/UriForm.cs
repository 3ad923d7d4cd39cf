using System.Text.Json;
using System.Text.Json.Nodes;
using System.Web;

namespace Coppermere.Account;

/// <summary>Records as web pages send their forms: what lies within something has its name in brackets behind it.</summary>
internal static class UriForm
{
    public static string ToUriString(object record) => string.Join('&', Pieces(JsonSerializer.SerializeToNode(record), ""));

    private static IEnumerable<string> Pieces(JsonNode? node, string name) => node switch
    {
        null => [],
        JsonObject members => members.SelectMany(member => Pieces(member.Value, name.Length == 0 ? member.Key : $"{name}[{member.Key}]")),
        JsonArray items => items.SelectMany((item, i) => Pieces(item, $"{name}[{i}]")),
        _ => [$"{name}={HttpUtility.UrlEncode(node.ToString())}"],
    };
}
