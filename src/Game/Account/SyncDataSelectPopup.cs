using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Lets the player choose between two saved games. Returns the one to continue.</summary>
public sealed class SyncDataSelectPopup : BasePopupHandler<SyncDataSelectPopup.Param>
{
    public static readonly PopupKind<Param, GameSnapshot> Kind = new(nameof(SyncDataSelectPopup), () => new SyncDataSelectPopup());

    private bool _mustChoose;

    public override void OnEscape()
    {
        if (!_mustChoose) base.OnEscape();
    }

    /// <summary>The next level to play in a saved game, or the last one if all are won.</summary>
    internal static int LevelOf(GameSnapshot game) => Math.Max(game.Level, Math.Min(game.Level + 1, ThemeInfo.Current.MaxLevel));

    protected override void OnOpen(Param games)
    {
        var (local, remote, loginWhen) = games;
        _mustChoose = loginWhen == LoginWhen.OnBooting;
        Body.Add(new Thing("Mascot", new Box(255, 280, 0, 470), new Image("mascot_think")));
        var panel = new Panel(new(630, 820, 0, -20),
            new Thing("Question", Box.Top(560, 50, y: 84), new Label("Which one do you want to keep?", 33, GameText.OnCream)),
            new DataSyncSelectItem(Box.TopLeft(280, 550, 26, 160), local, "computer", "Computer", local.Level > remote.Level, Choose).Thing,
            new DataSyncSelectItem(Box.TopRight(280, 550, 26, 160), remote, "cloud_ok", "Account", remote.Level > local.Level, Choose).Thing,
            new Thing("Warning", Box.Bottom(560, 50, y: 38),
                new Label("<size=46><sprite=0></size> The other one will be replaced.", 28, GameText.OnCream)
                {
                    Pictures = [World.Pictures["cloud_conflict"]],
                }))
        {
            Title = "Two saved games",
            CloseAction = () => Close(),
        };
        panel.CloseButton?.Active = !_mustChoose;
        Body.Add(panel);
    }

    private void Choose(GameSnapshot game) => Confirm(game).Forget();

    private async Task Confirm(GameSnapshot game)
    {
        var text = $"Level {LevelOf(game)}, {game.Stars:N0} stars, {game.Coins:N0} coins.\nYour other game will be gone.";
        var question = new Notice("DataOverwriteConfirmPopup", "mascot_think", "Keep this one?", text, "Keep it", "Back") { IsDestructive = true };
        if (await NoticePopup.Kind.Show(question) == true) Close(game);
    }

    /// <summary>Two saved games of the same player, and when the player signed in.</summary>
    public sealed record Param(GameSnapshot LocalData, GameSnapshot RemoteData, LoginWhen LoginWhen = LoginWhen.InPlay);
}
