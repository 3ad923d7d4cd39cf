using System.Text.Json;
using System.Text.Json.Nodes;

namespace VelModule.TimeUtility.Implements;

/// <summary>Server that returns JSON: "now" is the time in milliseconds since 1970, and "diff" an offset for testers, also in milliseconds.</summary>
internal sealed class CustomTimeGetter(string url) : BaseTimeGetter
{
    public override string Url => url;

    public override async Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime()
    {
        var (error, text) = await Ask();
        if (error.IsNetworkError || Parse(text) is not { } answer || Number(answer, "now") is not { } now) return default;
        return (true, now.ToDateTime(), (Number(answer, "diff") ?? 0) * 0.001f);
    }

    private static JsonObject? Parse(string? text)
    {
        try
        {
            return JsonNode.Parse(text ?? "") as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static long? Number(JsonObject answer, string name) => answer[name] is JsonValue value && value.TryGetValue(out long number) ? number : null;
}
