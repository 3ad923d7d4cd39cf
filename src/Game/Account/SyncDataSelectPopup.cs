using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Two games of the same player.</summary>
public sealed record TwoGames(KeptGame Local, KeptGame Remote);

/// <summary>Lets the player choose between two of his games. Answers the one that he goes on with.</summary>
public sealed class SyncDataSelectPopup : BasePopupHandler<TwoGames>
{
    public static readonly PopupKind<TwoGames, KeptGame> Kind = new(nameof(SyncDataSelectPopup), () => new SyncDataSelectPopup());

    protected override void OnOpen(TwoGames games)
    {
        var (local, remote) = games;
        Body.Add(new Thing("Mascot", new Box(255, 280, 0, 470), new Image("mascot_think")));
        Body.Add(new Panel(new(630, 820, 0, -20),
            new Thing("Question", Box.Top(560, 50, y: 84), new Label("Which one do you want to keep?", 33, GameText.OnCream)),
            new DataSyncSelectItem(Box.TopLeft(280, 550, 26, 160), local, "computer", "Computer", local.Level > remote.Level, Choose).Thing,
            new DataSyncSelectItem(Box.TopRight(280, 550, 26, 160), remote, "cloud_ok", "Account", remote.Level > local.Level, Choose).Thing,
            new Thing("Warning", Box.Bottom(560, 50, y: 38), new Label("<size=46><sprite=0></size> The other one will be replaced.", 28, GameText.OnCream) { Pictures = [World.Pictures["cloud_conflict"]] }))
        {
            Title = "Two saved games",
            Closes = () => Close(),
        });
    }

    private void Choose(KeptGame game) => Confirm(game).Forget();

    private async Task Confirm(KeptGame game)
    {
        var text = $"Level {game.Level + 1}, {game.Stars:N0} stars, {game.Coins:N0} coins.\nYour other game will be gone.";
        if (await NoticePopup.Kind.Show(new("DataOverwriteConfirmPopup", "mascot_think", "Keep this one?", text, "Keep it", "Back") { IsGrave = true }) == true) Close(game);
    }
}
