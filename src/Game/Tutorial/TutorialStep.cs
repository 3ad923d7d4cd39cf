namespace Custom;

/// <summary>What is seen of a step of a lesson.</summary>
internal sealed class TutorialStep : Part
{
    private const float Seconds = 0.2f;
    private const float CellFrame = 94; // just outside the cell

    private static readonly Color Light = Color.Parse("#FFE14A");

    private readonly Opacity _opacity = new();
    private readonly CustomPlayGameView _view;

    /// <param name="parent">Where it goes: it has to know what lies below it.</param>
    /// <param name="info">What to show.</param>
    /// <param name="view">The board.</param>
    /// <param name="hud">What is around it.</param>
    /// <param name="goOn">For steps that wait for a click, anywhere.</param>
    public TutorialStep(Thing parent, TutorialInfo info, CustomPlayGameView view, PlayHud hud, Action goOn) : base("Step", Box.Fill())
    {
        _view = view;
        parent.Add(this);
        Add(_opacity);
        var (darkness, hand) = (new Darkness(), new TutorialHand());
        Add(darkness.Thing);
        if (info.BoardMaskType != MaskType.None) darkness.Open(info.BoardMaskCoordinates, view);
        if (info.IsOnMissionMask) darkness.Open(hud.Panel);
        darkness.Open(info.BoosterMasks.Select(booster => hud.Boosters.GetButton(booster.BoosterType)));
        foreach (var cell in Matching(info)) Add(Frame(cell));
        var waitsForClick = info.ContinueTrigger == TutorialTrigger.CLICK_CONTINUE;
        if (waitsForClick) Add(new Thing("Anywhere", Box.Everywhere(), new TouchArea(), new Button(goOn)));
        if (info.Description.Length > 0) Add(new TutorialBox(info.Description, info.TextPos, waitsForClick ? goOn : null).Thing);

        Add(hand.Thing);
        if (info.Demand is var (from, to)) hand.Touch(PlaceOf(from), PlaceOf(to ?? from));
        else if (info.AnimBoosterType != BoosterType.NONE) hand.Point(Above(hud.Boosters.GetButton(info.AnimBoosterType)), info.AnimType == TutoAnimType.ArrowMoveUp);
        _opacity.FadeTo(1, Seconds).From(0);
    }

    /// <summary>Goes, and lets all touches through at once.</summary>
    public void Leave()
    {
        foreach (var image in Thing.FindAllBelow<Image>()) image.TakesTouches = false;
        _opacity.FadeTo(0, Seconds).Then(Thing.Destroy);
    }

    private Vector2 PlaceOf(Cell cell) =>
        Thing.FromWorld(_view.CameraOffset.PointToWorld(new Vector2(cell.X + 0.5f, cell.Y + 0.5f) * _view.TileSize));

    private Vector2 Above(Thing button) => Thing.FromWorld(button.WorldPosition) + new Vector2(0, button.Box!.Size.Y / 2);

    // What comes together: fruits of the moved one's colour, or two special ones.
    private IEnumerable<Cell> Matching(TutorialInfo info) => info.Demand switch
    {
        null => [],
        (var from, null) => [from],
        _ when info.BoardMaskCoordinates.Count == 2 => info.BoardMaskCoordinates,
        (var from, _) => info.BoardMaskCoordinates.Where(cell => ColorOf(cell) == ColorOf(from)),
    };

    private ColorIndex? ColorOf(Cell cell) => (_view.Controller.GetTile(cell.X, cell.Y)?.Piece as IColor)?.Color;

    private Thing Frame(Cell cell)
    {
        var place = PlaceOf(cell);
        var frame = new Thing("Frame", new Box(CellFrame, CellFrame, place.X, place.Y), new Image("effect_select") { Tint = Light, TakesTouches = false });
        frame.ScaleTo(1.05f, 0.5f).With(Ease.InOutSine).Repeat(-1, back: true);
        return frame;
    }
}
