using Custom;

namespace Dovudaz.View;

/// <summary>View of a level in play, and of the visible section of its board.</summary>
public partial class PlayGameView : GameView, IPlayGameView, IViewWithHandlers, IPreCreateEntitySubject
{
    private const float CameraSeconds = 1;
    private const float FrameRoom = 24;
    private const float SecondsBetweenColumns = 0.045f;
    private const float SecondsBetweenRows = 0.03f;
    private const int MaskBorder = 1; // distance by which the board's shape extends beyond the tiles, in texels
    private const float UnitsPerTexel = 2;

    private IPlayGameController? _controller;
    private Mask? _mask;
    private BoardArea? _shownArea;
    private double _landedAt; // time on the game's clock at which the last piece of a new level lands

    public PlayGameView() => Columns = new(this);

    public override IPlayGameController Controller => _controller ?? throw new InvalidOperationException($"{this} shows no level.");

    /// <summary>Size of the visible section, in board units.</summary>
    public Vector2 ShownSize =>
        (_shownArea ?? Visible) is { } shown ? new Vector2(shown.MaxX + 1 - shown.MinX, shown.MaxY + 1 - shown.MinY) * TileSize : Vector2.Zero;

    /// <summary>
    /// Upper and lower end of the visible section, measured from its center. Includes the frame where the board ends. Where
    /// the board continues, the section ends between two rows.
    /// </summary>
    public (float Top, float Bottom) ShownEnds => (_shownArea ?? Visible, Visible) is ({ } shown, { } all)
        ? (ShownSize.Y / 2 + (shown.MaxY == all.MaxY ? FrameRoom : 0), -ShownSize.Y / 2 - (shown.MinY == all.MinY ? FrameRoom : 0))
        : (0, 0);

    /// <summary>Shape of the visible tiles, which clips the pieces at the edge of the board.</summary>
    public override Mask Mask => _mask ??= new(World.Pictures.Plain);

    public FallingColumns Columns { get; }

    /// <summary>The pieces of a new level have landed.</summary>
    public bool HasFallenIn => World.Clock.Now >= _landedAt;

    // Smallest area that contains all visible tiles. Null if there are none.
    private BoardArea? Visible => Controller.Tiles.FindAll(tile => tile.CanShow(DrawMode.GAME)) is { Count: > 0 } tiles
        ? new(tiles.Min(tile => tile.X), tiles.Max(tile => tile.X), tiles.Min(tile => tile.Y), tiles.Max(tile => tile.Y))
        : null;

    private IEnumerable<EntityView> EntityViews => TileViews.SelectMany(tile => tile.EntityViews);

    /// <summary>Called once for each level, before it is loaded.</summary>
    public virtual void Initialize(IPlayGameController controller)
    {
        ClearAll();
        _controller = controller;
        controller.SubjectManager.SubscribeSubjectSpecific<IPreCreateEntitySubject>(this);
        TileSize = new(controller.Initializer.TileWidth, controller.Initializer.TileHeight);
    }

    public T? Handler<T>() where T : class => Thing.Find<T>();

    /// <summary>Returns whether the tile is in the visible section and not a hole.</summary>
    public bool CanSee(Tile? tile) => tile is not null && Controller.IsInsideCurrentCamera(tile) && tile.CanShow(DrawMode.GAME);

    public IEnumerable<EntityView> GetEntityViews(EntityIndex index) => EntityViews.Where(view => view.Entity.Index == index);

    public virtual void ClearAll()
    {
        ClearMissions(); // must be first, because the end of a flight would otherwise change the count of its goal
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

    // Start of a level

    public override void OnLoadCompleted()
    {
        OnUpdateCamera(Controller.GetGlobalSetting<CameraGlobalSetting>(GlobalSettingIndex.CAMERA));
        foreach (var tileView in TileViews) tileView.OnUpdateTile();
        var drawn = GetMaskSprite();
        SetMaskSprite(drawn ?? CreateMaskSprite(MaskBorder));
        Mask.Holds = drawn is null ? IsOnTiles : null;
        Frame.Redraw(this);
    }

    /// <summary>Makes the pieces of a new level fall in, column by column. They are already on their tiles, so the player can start at once.</summary>
    public void FallIn()
    {
        var height = Controller.Height * TileSize.Y;
        foreach (var tileView in TileViews)
        {
            if (!CanSee(tileView.Tile) || !tileView.Tile.CanMove()) continue;
            var delay = tileView.Tile.X * SecondsBetweenColumns + tileView.Tile.Y * SecondsBetweenRows;
            _landedAt = Math.Max(_landedAt, World.Clock.Now + delay + PieceBody.FallSeconds);
            foreach (var view in tileView.GetCanMoveEntityViews())
                if (view.Entity is not IRect) view.FallIn(height, delay);
        }
    }

    // Methods called in every frame

    public virtual void BeforeGameUpdate()
    {
        Columns.EqualizeSpeeds();
        for (var i = 0; i < TileViews.Count; i++) Guarded.Call(TileViews[i], static tileView => tileView.BeforeGameUpdate());
    }

    public virtual void AfterGameUpdate()
    {
        for (var i = 0; i < TileViews.Count; i++) Guarded.Call(TileViews[i], static tileView => tileView.AfterGameUpdate());
    }

    public virtual void ShakeBoard() { }

    /// <summary>Shakes the board and the interface. Called for the largest explosions.</summary>
    public virtual void ShakeBoardAndUI() { }

    // Visible section of a tall board

    public async Task ChangeCameraAsync(BoardArea boardArea, bool withAnimation)
    {
        var previousArea = _shownArea;
        _shownArea = boardArea;
        if (previousArea is not null && previousArea != boardArea) await MoveCamera(boardArea, withAnimation);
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

    /// <summary>Position of the board that puts the center of the area in the center of the screen. Null stands for all visible tiles.</summary>
    protected Vector2 BoardCenter(BoardArea? area) => (area ?? Visible) is { } shown
        ? new Vector2(shown.MinX + shown.MaxX + 1, shown.MinY + shown.MaxY + 1) * TileSize / -2
        : Vector2.Zero;

    // Shows the last section of a tall board first. The game then moves the camera to the section where play starts.
    private void OnUpdateCamera(CameraGlobalSetting? setting)
    {
        _shownArea = setting?.Parameter.CameraDetails is [.., var last] ? last.CreateBoardArea() : null;
        CameraOffset.Position = BoardCenter(_shownArea);
    }

    /// <summary>Hand-drawn shape of the board. Null if the shape is created from the tiles.</summary>
    protected virtual Picture? GetMaskSprite() => null;

    /// <summary>Creates the shape of all visible tiles.</summary>
    /// <param name="border">Distance by which the shape extends beyond the tiles, in texels.</param>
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
        // stretches the shape over the board, because a hand-drawn one may have a different size
        Mask.Shape = shape with { Size = size, Inset = new(0, 0, size.X, size.Y) };
        Mask.Place = new(-border, -border, size.X, size.Y);
    }
}
