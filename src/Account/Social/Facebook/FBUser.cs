using System.Text.Json;

namespace VovUzorudid.Social;

/// <summary>Somebody on Facebook.</summary>
public sealed record FBUser(string ID, string Name, string PictureURL)
{
    /// <summary>Reads an object of the Graph API.</summary>
    public static FBUser Read(JsonElement userInfo) => new(
        userInfo.GetProperty("id").GetString()!,
        userInfo.GetProperty("name").GetString()!,
        userInfo.GetProperty("picture").GetProperty("data").GetProperty("url").GetString()!);
}
