using VovUzorudid.Helios;

namespace Custom;

/// <summary>Shows a part of the player's account, and updates it when the player signs in or out.</summary>
internal abstract class AccountPart(string name, params ReadOnlySpan<Trait> traits) : Part(name, traits)
{
    protected abstract void Show();

    protected override void OnEnabled()
    {
        HeliosHelper.OnCompleteInit += Update;
        HeliosHelper.OnCompleteSocialLogin += Update;
        HeliosHelper.OnCompleteSocialLogout += Update;
        Update();
    }

    protected override void OnDisabled()
    {
        HeliosHelper.OnCompleteInit -= Update;
        HeliosHelper.OnCompleteSocialLogin -= Update;
        HeliosHelper.OnCompleteSocialLogout -= Update;
    }

    private void Update(LoginResult result, LoginBridge.TYPE type) => Update();

    private void Update()
    {
        Thing.Clear();
        Show();
    }
}
