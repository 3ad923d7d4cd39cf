using System.Text.Json;

namespace VovUzorudid.Social;

public sealed record FBUser(string ID, string Name, string PictureURL)
{
    public static FBUser Read(JsonElement userInfo) => new(
        userInfo.GetProperty("id").GetString()!,
        userInfo.GetProperty("name").GetString()!,
        userInfo.GetProperty("picture").GetProperty("data").GetProperty("url").GetString()!);
}
