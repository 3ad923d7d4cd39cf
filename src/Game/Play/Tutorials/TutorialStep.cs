namespace Custom;

/// <summary>Everything that one tutorial step shows.</summary>
internal sealed class TutorialStep : Part
{
    private const float Seconds = 0.2f;
    private const float CellFrame = 94; // size of the frame around a cell, slightly larger than the cell
    private const float HalfCell = 45;

    private static readonly Color Light = Color.Parse("#FFE14A");

    private readonly Opacity _opacity = new();
    private readonly DarkOverlay _darkness = new();
    private readonly TutorialHand _hand = new();
    private readonly float _boardScale = 1; // greater than 1 if the board is enlarged

    /// <param name="parent">The constructor already adds the step to this parent, because the step's coordinates depend on it.</param>
    /// <param name="param">The board and buttons behind the tutorial.</param>
    /// <param name="endStep">Called when the player clicks to end the step.</param>
    /// <param name="skip">Called when the player skips the rest of the tutorial.</param>
    public TutorialStep(Thing parent, TutorialInfo info, TutorialPopupParameter param, Action endStep, Action skip) : base("Step", Box.Fill())
    {
        parent.Add(this);
        Add(_opacity);
        Add(_darkness.Thing);
        if (info.IsOnMissionMask) _darkness.Open(param.Goals);
        _darkness.Open(info.BoosterMasks.Select(booster => param.Boosters.GetButton(booster.BoosterType)).OfType<Thing>());
        if (param.View is { } view)
        {
            _boardScale = Math.Max(1, view.Thing.Scale.X * Picture.PerWorldUnit);
            if (info.BoardMaskType != MaskType.None) ShowCells(info, view);
            if (info.SideMask is var (side, cells)) _darkness.Open(cells, view, HalfCell * _boardScale * GetDirection(side));
        }
        PointAtHint(info, param);
        if (info.TakesAnyClick) Add(new Thing("Anywhere", Box.Everywhere(), new TouchArea(), new Button(endStep)));
        if (info.Description.Length > 0)
            Add(new TutorialBox(info.Description, info.TextPos, Button(), letsThrough: info.TakesAnyClick, param.View?.Layout.SpeechBubble).Thing);
        Add(_hand.Thing);
        _opacity.FadeTo(1, Seconds).From(0);

        (string, Action)? Button() => info.WaitsForClick || param.Type == Tutorial.Type.READY ? ("OK", endStep)
            : info.ContinueTrigger == TutorialTrigger.CLICK_SKIP ? ("Skip", skip)
            : null;
    }

    /// <summary>Fades out. Touches pass through immediately.</summary>
    public void Leave()
    {
        foreach (var image in Thing.FindAllBelow<Image>()) image.TakesTouches = false;
        if (Thing.Child("Anywhere") is { } anywhere) anywhere.Active = false;
        _opacity.FadeTo(0, Seconds).Then(Thing.Destroy);
    }

    private void ShowCells(TutorialInfo info, CustomPlayGameView view)
    {
        _darkness.Open(info.BoardMaskCoordinates, view);
        if (info.RequiredMove is not var (from, to)) return;
        foreach (var cell in to is null ? [from] : Matching(info.BoardMaskCoordinates, from, view)) Add(Frame(PlaceOf(cell, view)));
    }

    private static Vector2 GetDirection(TileSide side) => side switch
    {
        TileSide.Up => Vector2.UnitY,
        TileSide.Right => Vector2.UnitX,
        TileSide.Down => -Vector2.UnitY,
        _ => -Vector2.UnitX,
    };

    private Vector2 PlaceOf(Cell cell, CustomPlayGameView view) =>
        Thing.FromWorld(view.CameraOffset.PointToWorld(new Vector2(cell.X + 0.5f, cell.Y + 0.5f) * view.TileSize));

    // Cells of the pieces that match: those with the moved piece's color, or two special pieces.
    private static IEnumerable<Cell> Matching(IReadOnlyList<Cell> cells, Cell moved, CustomPlayGameView view)
    {
        return cells.Count == 2 ? cells : cells.Where(cell => ColorOf(cell) == ColorOf(moved));

        ColorIndex? ColorOf(Cell cell) => (view.Controller.GetTile(cell.X, cell.Y)?.Piece as IColor)?.Color;
    }

    private Thing Frame(Vector2 place)
    {
        var size = CellFrame * _boardScale;
        var frame = new Thing("Frame", new Box(size, size, place.X, place.Y), new Image("effect_select") { Tint = Light, TakesTouches = false });
        frame.ScaleTo(1.05f, 0.5f).With(Ease.InOutSine).Repeat(-1, back: true);
        return frame;
    }

    private void PointAtHint(TutorialInfo info, TutorialPopupParameter param)
    {
        if (info.AnimBoosterType != BoosterType.NONE)
        {
            if (info.AnimType != TutoAnimType.None && param.Boosters.GetButton(info.AnimBoosterType) is { } button) PointAt(button, info.AnimType);
        }
        else if (info.AnimRootPos is { } root) PointAt(Thing.FromWorld(root), info.AnimType);
        else if (param.View is not { } view || info.AnimType == TutoAnimType.None) return;
        else if (info.ShownMove is var (from, to)) _hand.Touch(PlaceOf(from, view), PlaceOf(to ?? from, view));
        else PointAt(PlaceOf(info.AnimPosition, view), info.AnimType);
    }

    private void PointAt(Thing button, TutoAnimType type)
    {
        if (type == TutoAnimType.HandClick)
        {
            PointAt(Thing.FromWorld(button.WorldPosition), type);
            return;
        }

        var edge = new Vector2(0, button.Box!.Size.Y / 2);
        var top = Thing.FromWorld(button.PointToWorld(edge));
        // In wide windows, the first booster is at the upper edge of the screen, where an arrow has room only below.
        if (top.Y + TutorialHand.ArrowSpace <= World.Screen.Y * Picture.PerWorldUnit / 2) PointAt(top, type);
        else PointAt(Thing.FromWorld(button.PointToWorld(-edge)), TutoAnimType.ArrowMoveUp);
    }

    private void PointAt(Vector2 place, TutoAnimType type)
    {
        if (type == TutoAnimType.HandClick) _hand.Touch(place, place);
        else _hand.Point(place, upwards: type == TutoAnimType.ArrowMoveUp);
    }
}
