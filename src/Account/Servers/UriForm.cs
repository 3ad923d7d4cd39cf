using System.Text.Json;
using System.Text.Json.Nodes;
using System.Web;

namespace Coppermere.Account;

/// <summary>Converts records to URL-encoded form data. Nested members are written as parent[child].</summary>
internal static class UriForm
{
    public static string ToUriString(object record) => string.Join('&', Fields(JsonSerializer.SerializeToNode(record), ""));

    private static IEnumerable<string> Fields(JsonNode? node, string name) => node switch
    {
        null => [],
        JsonObject members => members.SelectMany(member => Fields(member.Value, name.Length == 0 ? member.Key : $"{name}[{member.Key}]")),
        JsonArray items => items.SelectMany((item, i) => Fields(item, $"{name}[{i}]")),
        _ => [$"{name}={HttpUtility.UrlEncode(node.ToString())}"],
    };
}
