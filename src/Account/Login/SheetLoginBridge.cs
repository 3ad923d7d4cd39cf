using System.Text.Json;
using VelModule.Thornback;

namespace VovUzorudid.Helios;

/// <summary>Signs in by a sheet that the game shows itself.</summary>
/// <param name="type">Of the service.</param>
/// <param name="key">Under which the identity is kept.</param>
/// <param name="sheet">Asks who the player is.</param>
[SendInterface(typeof(LoginBridge), order: 0)]
public sealed class SheetLoginBridge(LoginBridge.TYPE type, string key, ISignInSheet sheet) : LoginBridge
{
    private SocialIdentity? _identity;

    public override TYPE Type => type;

    public override bool IsReady => true;

    public override string UniqueId => Identity?.Id ?? "";

    public override string DisplayName => Identity?.Name ?? "";

    public override string AccessToken => Identity?.Token ?? "";

    private SocialIdentity? Identity => _identity ??= Secrets.Get(key) is { } text ? JsonSerializer.Deserialize<SocialIdentity>(text) : null;

    public override Task<bool> Login() => Identity is null ? Ask() : Task.FromResult(true);

    public override void Logout()
    {
        _identity = null;
        Secrets.Delete(key);
    }

    private async Task<bool> Ask()
    {
        _identity = await sheet.Ask(type);
        if (_identity is null) return false;
        Secrets.Set(key, JsonSerializer.Serialize(_identity));
        return true;
    }
}
