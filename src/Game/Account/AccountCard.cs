using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Shows who is playing, where the game is saved, and a button to sign in or out.</summary>
internal sealed class AccountCard(Box place) : AccountPart("Account", place, new Image("list_row"))
{
    private const string Guest = "portrait_12";

    protected override void Show()
    {
        if (HeliosHelper.GetLoginBridge(HeliosHelper.LoggedInType) is { } bridge)
        {
            var service = SignInProvider.Of(bridge.Type);
            Show(SignInPopup.Portraits.GetValueOrDefault(bridge.GetDisplayName(), Guest), bridge.GetDisplayName(), service.Name);
            Add(new Thing("Service", Box.Left(40, 40, x: 76, y: -34), new Image(service.Icon) { Shape = ImageShape.Fitted, TakesTouches = false }));
            Add(new TextButton(ButtonStyle.Blue.Small, "Sign out", Box.Right(160, 66, x: 20), () => AskToSignOut().Forget()).Thing);
        }
        else
        {
            Show(Guest, $"Guest {HeliosHelper.UserId?.Split('-')[0]}", "Saved here only");
            Add(new TextButton(ButtonStyle.Green.Small, "<sprite=0> Save", Box.Right(160, 66, x: 20), () => SaveYourProgressPopup.Kind.Show().Forget())
            {
                Pictures = [World.Current.Pictures["cloud_save"]],
            }.Thing);
        }
    }

    private void Show(string portrait, string name, string state) => Add(
        new Portrait(portrait, Box.Left(88, 88, x: 18, y: 3)).Thing,
        new Thing("Name", Box.Left(250, 44, x: 120, y: 20), new Label(name, 34, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
        new Thing("State", Box.Left(250, 34, x: 120, y: -18), new Label(state, 25, GameText.OnCream) { Align = Align.Left }));

    private static async Task AskToSignOut()
    {
        var wantsToUnlink = false;
        var stays = await (Notices.SignOut with { ExtraButton = ("Unlink", () => wantsToUnlink = true) }).Show();
        if (wantsToUnlink) await AskToUnlink();
        else if (stays == false) await HeliosHelper.SocialLogout();
    }

    /// <summary>Offers to unlink the game from the player's sign-in. Helps two players who share one game by mistake.</summary>
    private static async Task AskToUnlink()
    {
        if (await Notices.Unlink.Show() != false) return;
        // Marks the game on this device as not uploaded yet, so that the next sign-in asks before an account's game replaces it.
        if (await CloudSave.Await(HeliosHelper.DisconnectSocialLogin())) MirrorleafHelper.UploadAllClientDatas();
        else Notices.NoConnection.Show().Forget();
    }
}
