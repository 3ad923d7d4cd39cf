using VovUzorudid.Helios;

namespace Custom;

/// <summary>A service with which players can sign in, as they see it.</summary>
/// <param name="Type">Of the service.</param>
/// <param name="Name">What they call it.</param>
/// <param name="Sign">The name of its picture.</param>
/// <param name="Key">Under which the game keeps who has signed in.</param>
public sealed record SignInWay(LoginBridge.TYPE Type, string Name, string Sign, string Key)
{
    public static readonly IReadOnlyList<SignInWay> All =
    [
        new(LoginBridge.TYPE.FACEBOOK, "Garden Post", "account_b", "FB_LB_INFO"),
        new(LoginBridge.TYPE.GOOGLE, "Orchard Key", "account_a", "GO_LB_INFO"),
    ];

    public static SignInWay Of(LoginBridge.TYPE type) => All.First(way => way.Type == type);

    /// <summary>From then on players can sign in with all of them.</summary>
    public static void Open()
    {
        foreach (var way in All) HeliosHelper.AddLoginBridge(new SheetLoginBridge(way.Type, way.Key, new SignInSheet()));
    }
}
