namespace Custom;

/// <summary>What is seen of a step of a lesson.</summary>
internal sealed class TutorialStep : Part
{
    private const float Seconds = 0.2f;
    private const float CellFrame = 94; // just outside the cell
    private const float HalfCell = 45;

    private static readonly Color Light = Color.Parse("#FFE14A");

    private readonly Opacity _opacity = new();
    private readonly Darkness _darkness = new();
    private readonly TutorialHand _hand = new();
    private readonly float _closeness = 1; // of a board that is larger than it is drawn

    /// <param name="parent">Where it goes: it has to know what lies below it.</param>
    /// <param name="info">What to show.</param>
    /// <param name="place">What lies below.</param>
    /// <param name="goOn">Ends steps that can be ended by a click.</param>
    /// <param name="skip">Leaves out the rest where the player may do so.</param>
    public TutorialStep(Thing parent, TutorialInfo info, TutorialPopupParameter place, Action goOn, Action skip) : base("Step", Box.Fill())
    {
        parent.Add(this);
        Add(_opacity);
        Add(_darkness.Thing);
        if (info.IsOnMissionMask) _darkness.Open(place.Goals);
        _darkness.Open(info.BoosterMasks.Select(booster => place.Boosters.GetButton(booster.BoosterType)).OfType<Thing>());
        if (place.View is { } view)
        {
            _closeness = Math.Max(1, view.Thing.Scale.X * Picture.PerWorldUnit);
            if (info.BoardMaskType != MaskType.None) ShowCells(info, view);
            if (info.SideMask is var (side, cells)) _darkness.Open(cells, view, HalfCell * _closeness * WayTo(side));
        }
        PointAtHint(info, place);
        if (info.TakesAnyClick) Add(new Thing("Anywhere", Box.Everywhere(), new TouchArea(), new Button(goOn)));
        if (info.Description.Length > 0)
            Add(new TutorialBox(info.Description, info.TextPos, Button(), letsThrough: info.TakesAnyClick, place.View?.Layout.Words).Thing);
        Add(_hand.Thing);
        _opacity.FadeTo(1, Seconds).From(0);

        (string, Action)? Button() => info.WaitsForClick || place.Type == Tutorial.Type.READY ? ("OK", goOn)
            : info.ContinueTrigger == TutorialTrigger.CLICK_SKIP ? ("Skip", skip)
            : null;
    }

    /// <summary>Goes, and lets all touches through at once.</summary>
    public void Leave()
    {
        foreach (var image in Thing.FindAllBelow<Image>()) image.TakesTouches = false;
        _opacity.FadeTo(0, Seconds).Then(Thing.Destroy);
    }

    private void ShowCells(TutorialInfo info, CustomPlayGameView view)
    {
        _darkness.Open(info.BoardMaskCoordinates, view);
        if (info.Demand is not var (from, to)) return;
        foreach (var cell in to is null ? [from] : Matching(info.BoardMaskCoordinates, from, view)) Add(Frame(PlaceOf(cell, view)));
    }

    private static Vector2 WayTo(TileSide side) => side switch
    {
        TileSide.Up => Vector2.UnitY,
        TileSide.Right => Vector2.UnitX,
        TileSide.Down => -Vector2.UnitY,
        _ => -Vector2.UnitX,
    };

    private Vector2 PlaceOf(Cell cell, CustomPlayGameView view) =>
        Thing.FromWorld(view.CameraOffset.PointToWorld(new Vector2(cell.X + 0.5f, cell.Y + 0.5f) * view.TileSize));

    // What comes together: fruits of the moved one's colour, or two special ones.
    private static IEnumerable<Cell> Matching(IReadOnlyList<Cell> cells, Cell moved, CustomPlayGameView view)
    {
        return cells.Count == 2 ? cells : cells.Where(cell => ColorOf(cell) == ColorOf(moved));

        ColorIndex? ColorOf(Cell cell) => (view.Controller.GetTile(cell.X, cell.Y)?.Piece as IColor)?.Color;
    }

    private Thing Frame(Vector2 place)
    {
        var size = CellFrame * _closeness;
        var frame = new Thing("Frame", new Box(size, size, place.X, place.Y), new Image("effect_select") { Tint = Light, TakesTouches = false });
        frame.ScaleTo(1.05f, 0.5f).With(Ease.InOutSine).Repeat(-1, back: true);
        return frame;
    }

    private void PointAtHint(TutorialInfo info, TutorialPopupParameter place)
    {
        if (info.AnimBoosterType != BoosterType.NONE)
        {
            if (info.AnimType != TutoAnimType.None && place.Boosters.GetButton(info.AnimBoosterType) is { } button) PointAt(button, info.AnimType);
        }
        else if (info.AnimRootPos is { } root) PointAt(Thing.FromWorld(root), info.AnimType);
        else if (place.View is not { } view || info.AnimType == TutoAnimType.None) return;
        else if (info.Gesture is var (from, to)) _hand.Touch(PlaceOf(from, view), PlaceOf(to ?? from, view));
        else PointAt(PlaceOf(info.AnimPosition, view), info.AnimType);
    }

    private void PointAt(Thing button, TutoAnimType type)
    {
        var middle = Thing.FromWorld(button.WorldPosition);
        PointAt(type == TutoAnimType.HandClick ? middle : Thing.FromWorld(button.PointToWorld(new(0, button.Box!.Size.Y / 2))), type);
    }

    private void PointAt(Vector2 place, TutoAnimType type)
    {
        if (type == TutoAnimType.HandClick) _hand.Touch(place, place);
        else _hand.Point(place, upwards: type == TutoAnimType.ArrowMoveUp);
    }
}
