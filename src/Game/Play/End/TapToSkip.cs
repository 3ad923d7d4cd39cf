using VelModule.Core;

namespace Custom;

/// <summary>Covers the screen during bonus time. A click anywhere, Enter or Escape ends it.</summary>
public sealed class TapToSkip : Part
{
    private const int FirstLevel = 2;

    private CustomPlayGameController? _session;

    public TapToSkip() : base("TapToSkip", new Canvas { SortingLayer = "GameFront" })
    {
        Add(
            new Thing("Area", Box.Everywhere(), new Image { Tint = Color.Clear }, new Button(Skip)),
            CreateLabel());
        Thing.Active = false;
    }

    /// <summary>The player can skip bonus time. New players have to watch it to the end, to learn what remaining moves are worth.</summary>
    public static bool IsAllowed => PlayerInfo.HighestAttemptedLevelIndex >= FirstLevel;

    /// <summary>Creates the text "Click to skip". It is also shown while the level is celebrated.</summary>
    public static Thing CreateLabel() => new Footer(new("Text", Box.Bottom(400, 60, y: 6), new Label("Click to skip", 40, GameText.OnBoard))).Thing;

    /// <param name="session">The session in bonus time; null hides the text.</param>
    public void Show(CustomPlayGameController? session)
    {
        _session = session;
        Thing.Active = session is not null;
    }

    public void Skip()
    {
        if (_session?.GetCurrentStateIndex() == GameStateIndex.BONUS) _session.StopBonusTime();
    }

    protected override void OnUpdate()
    {
        if (World.Input.EnterWentDown && !Barriers.Current.AnyClosed) Skip();
    }
}
