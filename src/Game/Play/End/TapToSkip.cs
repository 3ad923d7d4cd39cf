using VelModule.Core;

namespace Custom;

/// <summary>Lies over the screen in bonus time: a click anywhere ends it, and so do Enter and Escape.</summary>
public sealed class TapToSkip : Part
{
    private const int FirstLevel = 2;

    private CustomPlayGameController? _session;

    public TapToSkip() : base("TapToSkip", new Canvas { SortingLayer = "GameFront" })
    {
        Add(
            new Thing("Area", Box.Everywhere(), new Image { Tint = Color.Clear }, new Button(Skip)),
            Words());
        Thing.Active = false;
    }

    /// <summary>New players see what becomes of their moves to its end.</summary>
    public static bool IsAllowed => PlayerInfo.HighestAttemptedLevelIndex >= FirstLevel;

    /// <summary>Stand there from the praise on.</summary>
    public static Thing Words() => new AtFoot(new("Text", Box.Bottom(400, 60, y: 6), new Label("Click to skip", 40, GameText.OnBoard))).Thing;

    /// <param name="session">In its bonus time; null when there is nothing to skip.</param>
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
