using System.Text.Json;
using VovUzorudid.Helios;
using VovUzorudid.Social;

namespace Coppermere.Account;

/// <summary>Stand-in for Facebook. All possible players are friends, and nothing is published.</summary>
/// <param name="people">Names of all possible players.</param>
public sealed class LocalFacebook(ISignInSheet sheet, IEnumerable<string> people) : IFacebook
{
    private SocialIdentity? _player;

    public bool IsReachable => true;

    public bool IsLoggedIn => _player is not null;

    public string UserId => _player?.Id ?? "";

    public string AccessToken => _player?.Token ?? "";

    public void ActivateApp() { }

    public async Task<FacebookAnswer> Login(params IReadOnlyList<string> permissions)
    {
        _player = await sheet.SignIn(LoginBridge.TYPE.FACEBOOK);
        return new(null, "{}");
    }

    public void Logout() => _player = null;

    public void SetDataProcessingOptions(IReadOnlyList<string> options, int country, int state) { }

    public Task<FacebookAnswer> Call(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form = null) =>
        Answer(path.Split('?')[0].Trim('/') switch
        {
            "me" when _player is not null => Describe(_player.Name),
            "me/friends" => new { data = people.Where(name => name != _player?.Name).Select(Describe) },
            "me/permissions" => new { data = new[] { new { permission = "publish_actions" } } },
            "me/photos" => new { id = "1" },
            _ => new { data = Array.Empty<object>() },
        });

    public Task<FacebookAnswer> SendAppRequest(string message, IReadOnlyList<string> to, string data, string title) => Answer(new { to });

    public Task<FacebookAnswer> ShareFeed(string description, string pictureUrl) => Answer(new { cancelled = true });

    private static object Describe(string name) => new { id = name, name, picture = new { data = new { url = "" } } };

    private static Task<FacebookAnswer> Answer(object answer) => Task.FromResult(new FacebookAnswer(null, JsonSerializer.Serialize(answer)));
}
