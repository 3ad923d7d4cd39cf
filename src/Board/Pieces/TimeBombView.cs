using System.Globalization;

namespace Custom;

/// <summary>Alarm clock that counts down with the player's moves. It rocks when few are left; at 0 it rings and explodes.</summary>
public sealed class TimeBombView : CustomEntityView
{
    private const int Few = 3;
    private const float RingSeconds = 0.55f;

    private static readonly Color Sooty = Color.Parse("#55474A");

    private static readonly TextStyle[] Digits = [.. FruitColor.All.Select(color => new TextStyle("timebomb", color.Deep))];

    private readonly Label _digits = new("", 30, Digits[0]) { Order = 1 };
    private int _shownCount;
    private Motion? _ringing;

    public TimeBombView() => Body.Thing.Add(new Thing("Count", _digits) { Position = new(0, -7), Scale = new(Picture.PerWorldUnit) });

    private int Count => (Entity as TimeBombPiece)?.TimeCount ?? 0;

    public override void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        base.OnCreate(tile, entity, mode, visibleMaxLayer);
        _shownCount = Count;
    }

    public override void OnUpdate(Tile? tile, Entity entity, Layer visibleMaxLayer)
    {
        base.OnUpdate(tile, entity, visibleMaxLayer);
        if (_shownCount == Count) return;
        var before = _shownCount;
        _shownCount = Count;
        if (DrawMode != DrawMode.GAME) return;
        if (before <= 0 && Count > 0) Revive();
        else Warn();
    }

    public override Task OnDestroyEntity(PlayGameView view, bool ignoreEffect)
    {
        StopRinging();
        _digits.Text = "";
        World.Sounds.Play("alarm_crash");
        return base.OnDestroyEntity(view, ignoreEffect);
    }

    protected override void Redraw()
    {
        base.Redraw();
        _digits.Clipping = Clipping;
        _digits.Style = Digits[Math.Clamp(ShownColor.Value, 0, Digits.Length - 1)];
        _digits.Text = DrawMode is DrawMode.MISSION or DrawMode.MISSION_FOR_PLACEMENT ? "" : Count.ToString(CultureInfo.CurrentCulture);
    }

    // Starts or stops the warning. There are no warnings after the player has reached all goals.
    private void Warn()
    {
        StopRinging();
        if (Count > Few || BoardInPlay?.Controller.IsMissionCompleted() != false) return;
        if (Count > 0)
        {
            Body.Rock(12, 0.6f);
            return;
        }

        World.Sounds.Play("alarm_ring");
        Body.StandUp();
        Body.Thing.Angle = -7;
        _ringing = Body.Thing.TurnTo(7, 0.05f).Repeat(-1, back: true);
        GoOff().Forget();
    }

    // The clock stays on the board, black with soot, because the player can continue and get more time for it.
    private async Task GoOff()
    {
        await Wait.Seconds(RingSeconds, WhileLive);
        if (Count > 0 || BoardInPlay is not { } board) return;
        StopRinging();
        World.Sounds.Play("bombbomb");
        PlayEffect("TimeBombBang");
        board.ShakeBoardAndUI();
        for (var i = 0; i < Body.Count; i++) Body[i].Sprite.Tint = Sooty;
    }

    // Called when the player continues a lost level, and an exploded clock gets new moves.
    private void Revive()
    {
        StopRinging();
        PlayEffect("TimeBombAlive");
        Body.Squash(0.4f, 0.7f);
    }

    private void StopRinging()
    {
        _ringing?.Stop();
        _ringing = null;
        Body.Thing.Angle = 0;
    }
}
