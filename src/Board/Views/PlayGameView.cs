using Custom;

namespace Dovudaz.View;

/// <summary>A level in play on the screen, and the part of its board that is shown.</summary>
public partial class PlayGameView : GameView, IPlayGameView, IViewWithHandlers, IPreCreateEntitySubject
{
    private const float CameraSeconds = 1;
    private const float FrameRoom = 24;
    private const float SecondsBetweenColumns = 0.045f;
    private const float SecondsBetweenRows = 0.03f;
    private const int MaskBorder = 1; // texels
    private const float UnitsPerTexel = 2;

    private IPlayGameController? _controller;
    private Mask? _mask;
    private BoardArea? _shownArea;
    private double _landed; // when the last piece of a new level has

    public PlayGameView() => Columns = new(this);

    public override IPlayGameController Controller => _controller ?? throw new InvalidOperationException($"{this} shows no level.");

    /// <summary>The size of the part of the board that is shown.</summary>
    public Vector2 ShownSize =>
        (_shownArea ?? Visible) is { } shown ? new Vector2(shown.MaxX + 1 - shown.MinX, shown.MaxY + 1 - shown.MinY) * TileSize : Vector2.Zero;

    /// <summary>
    /// Where the shown part ends, above and below its middle. Where the board goes on, that is between two rows; elsewhere there
    /// is room for the frame.
    /// </summary>
    public (float Top, float Bottom) ShownEnds => (_shownArea ?? Visible, Visible) is ({ } shown, { } all)
        ? (ShownSize.Y / 2 + (shown.MaxY == all.MaxY ? FrameRoom : 0), -ShownSize.Y / 2 - (shown.MinY == all.MinY ? FrameRoom : 0))
        : (0, 0);

    /// <summary>The visible tiles, as a shape that cuts what lies on the board.</summary>
    public override Mask Mask => _mask ??= new(World.Pictures.Plain);

    public FallingColumns Columns { get; }

    /// <summary>The pieces of a new level have landed.</summary>
    public bool HasRainedIn => World.Clock.Now >= _landed;

    // Null if nothing can be seen.
    private BoardArea? Visible => Controller.Tiles.FindAll(tile => tile.CanShow(DrawMode.GAME)) is { Count: > 0 } tiles
        ? new(tiles.Min(tile => tile.X), tiles.Max(tile => tile.X), tiles.Min(tile => tile.Y), tiles.Max(tile => tile.Y))
        : null;

    private IEnumerable<EntityView> EntityViews => TileViews.SelectMany(tile => tile.EntityViews);

    /// <summary>Once for each level, before it is loaded.</summary>
    public virtual void Initialize(IPlayGameController controller)
    {
        ClearAll();
        _controller = controller;
        controller.SubjectManager.SubscribeSubjectSpecific<IPreCreateEntitySubject>(this);
        TileSize = new(controller.Initializer.TileWidth, controller.Initializer.TileHeight);
    }

    public T? Handler<T>() where T : class => Thing.Find<T>();

    /// <summary>The tile is there, on the shown part of the board and not a hole.</summary>
    public bool CanSee(Tile? tile) => tile is not null && Controller.IsInsideCurrentCamera(tile) && tile.CanShow(DrawMode.GAME);

    public IEnumerable<EntityView> GetEntityViews(EntityIndex index) => EntityViews.Where(view => view.Entity.Index == index);

    public virtual void ClearAll()
    {
        ClearMissions(); // first: what still flies there has no goal any more when it ends
        EndFlights();
        ClearTiles();
        foreach (var effect in CameraOffset.FindAllBelow<Recycler>()) Pool.AbandonImmediate(effect.Thing);
        World.Motions.Stop(CameraOffset);
        _shownArea = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Tiles.Add(Mask);
    }

    // Loading

    public override void OnLoadCompleted()
    {
        OnUpdateCamera(Controller.GetGlobalSetting<CameraGlobalSetting>(GlobalSettingIndex.CAMERA));
        foreach (var tileView in TileViews) tileView.OnUpdateTile();
        var drawn = GetMaskSprite();
        SetMaskSprite(drawn ?? CreateMaskSprite(MaskBorder));
        Mask.Holds = drawn is null ? IsOnTiles : null;
        Frame.Redraw(this);
    }

    /// <summary>The pieces of a new level rain into it, column by column. They lie there already: whoever is quick can play.</summary>
    public void RainIn()
    {
        var height = Controller.Height * TileSize.Y;
        foreach (var tileView in TileViews)
        {
            if (!CanSee(tileView.Tile) || !tileView.Tile.CanMove()) continue;
            var delay = tileView.Tile.X * SecondsBetweenColumns + tileView.Tile.Y * SecondsBetweenRows;
            _landed = Math.Max(_landed, World.Clock.Now + delay + PieceBody.FallSeconds);
            foreach (var view in tileView.GetCanMoveEntityViews())
                if (view.Entity is not IRect) view.RainIn(height, delay);
        }
    }

    // Every frame

    public virtual void BeforeGameUpdate()
    {
        Columns.LevelSpeeds();
        for (var i = 0; i < TileViews.Count; i++) Guarded.Call(TileViews[i], static tileView => tileView.BeforeGameUpdate());
    }

    public virtual void AfterGameUpdate()
    {
        for (var i = 0; i < TileViews.Count; i++) Guarded.Call(TileViews[i], static tileView => tileView.AfterGameUpdate());
    }

    /// <summary>What a blow on the board does.</summary>
    public virtual void ShakeBoard() { }

    /// <summary>What the largest explosions do.</summary>
    public virtual void ShakeBoardAndUI() { }

    // The shown part of a tall board

    public async Task ChangeCameraAsync(BoardArea boardArea, bool withAnimation)
    {
        var before = _shownArea;
        _shownArea = boardArea;
        if (before is not null && before != boardArea) await MoveCamera(boardArea, withAnimation);
    }

    protected virtual async Task MoveCamera(BoardArea boardArea, bool withAnimation)
    {
        if (!withAnimation)
        {
            CameraOffset.Position = BoardCenter(boardArea);
            return;
        }

        SendStartMoveCamera();
        await CameraOffset.SlideTo(BoardCenter(boardArea), CameraSeconds).With(Ease.InOutQuad);
        SendEndMoveCamera();
    }

    protected virtual void SendStartMoveCamera()
    {
        foreach (var view in EntityViews.ToArray()) view.OnStartMoveCamera();
    }

    protected virtual void SendEndMoveCamera()
    {
        foreach (var view in EntityViews.ToArray()) view.OnEndMoveCamera();
    }

    /// <summary>Where the board has to stand for the area's middle to be in the middle; that of all that can be seen if null.</summary>
    protected Vector2 BoardCenter(BoardArea? area) => (area ?? Visible) is { } shown
        ? new Vector2(shown.MinX + shown.MaxX + 1, shown.MinY + shown.MaxY + 1) * TileSize / -2
        : Vector2.Zero;

    // A level begins where its last section lies.
    private void OnUpdateCamera(CameraGlobalSetting? setting)
    {
        _shownArea = setting?.Parameter.CameraDetails is [.., var last] ? last.CreateBoardArea() : null;
        CameraOffset.Position = BoardCenter(_shownArea);
    }

    /// <summary>The shape of the board where the level has one of its own, drawn by hand.</summary>
    protected virtual Picture? GetMaskSprite() => null;

    /// <summary>All tiles that can be seen, as one shape.</summary>
    /// <param name="border">Texels around them.</param>
    private Picture CreateMaskSprite(int border)
    {
        var texel = TileSize / UnitsPerTexel;
        return Picture.Of("board", MaskGenerator.CreateMaskTexture(border, (int)texel.X, (int)texel.Y, Controller.Width, Controller.Height,
            [.. TileViews.Select(tileView => tileView.Tile.CanShow(DrawMode.GAME))], rounded: false));
    }

    private bool IsOnTiles(Rect area)
    {
        var (left, bottom) = ((int)MathF.Floor(area.X / TileSize.X), (int)MathF.Floor(area.Y / TileSize.Y));
        for (var x = left; x * TileSize.X < area.Right; x++)
        {
            for (var y = bottom; y * TileSize.Y < area.Top; y++)
                if (Controller.GetTile(x, y)?.CanShow(DrawMode.GAME) != true) return false;
        }
        return true;
    }

    private void SetMaskSprite(Picture shape)
    {
        var border = MaskBorder * UnitsPerTexel;
        var size = new Vector2(Controller.Width, Controller.Height) * TileSize + new Vector2(2 * border);
        Mask.Shape = shape with { Size = size, Inset = new(0, 0, size.X, size.Y) }; // it may have been drawn larger or smaller
        Mask.Place = new(-border, -border, size.X, size.Y);
    }
}
