namespace Custom;

/// <summary>Draws an entity and reacts to what happens to it as the row of its kind tells.</summary>
public class CustomEntityView : EntityView
{
    private const float MadeSeconds = 0.1f; // the board goes on while the piece still grows

    private static readonly Color Dark = new(0.5f, 0.5f, 0.5f);

    private readonly List<Sprite> _pictures = [];
    private EffectHandler? _glow;
    private Task _shrinking = Task.CompletedTask;
    private bool _isGathered;

    public PieceLook Look { get; set; } = new();

    public override bool ChangesNeighbours => Look.ChangesNeighbours;

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    /// <summary>The view stands on the lower left of its tiles.</summary>
    protected Vector2 MiddleOfRect =>
        Board is { } board && Entity is IRect rect ? new Vector2(rect.Width - 1, rect.Height - 1) * board.TileSize / 2 : Vector2.Zero;

    public override void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        base.OnCreate(tile, entity, mode, visibleMaxLayer);
        _isGathered = false;
        _shrinking = Task.CompletedTask;
        Redraw();
    }

    public override void OnUpdate(Tile? tile, Entity entity, Layer visibleMaxLayer)
    {
        base.OnUpdate(tile, entity, visibleMaxLayer);
        Redraw();
    }

    public override void OnMatch(PlayGameView view, Tile start, Tile end)
    {
        if (!Look.Gathers || _isGathered || !start.CanMove() || !start.CanMerge()) return;
        _isGathered = true;
        Walk.State = MovingState.DESTROYED;
        Thing.SlideTo(view.GetTilePosition(end) - view.GetTilePosition(start), Tuning.MatchDelay / 1000f);
        if (Look.Glow is null) return;
        _glow = EffectHandler.CreateEffect("MergeBlock", Thing);
        if (_glow?.Thing.FindBelow<Sprite>() is { } light) light.Picture = World.Pictures[LookWords.Fill(Look.Glow, Entity)];
    }

    public override Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        if (_isGathered) return Task.CompletedTask;
        var breaks = entity is IDurability { Durability: <= 0 };
        if (!breaks) Redraw();
        return React(breaks ? Look.LastHit ?? Look.Hit : Look.Hit);
    }

    public override async Task OnDestroyEntity(PlayGameView view, bool ignoreEffect)
    {
        if (_isGathered) await Wait.Delay(Tuning.MatchDelay, WhileLive);
        else await React(Look.Destroyed, ignoreEffect || Entity is ICollected { MissionAchieved: true });
        await _shrinking;
    }

    public override async Task OnMakeEntity(Tile tile, Entity entity, MakeEntityReason reason)
    {
        React(Look.Made).Forget();
        Enlarge().Forget();
        await Wait.Delay((int)(1000 * MadeSeconds), WhileLive);
    }

    public override async Task OnAchieveMission(PlayGameView view, Vector2 goalPosition, Tile? tile, Entity? removedEntity)
    {
        if (Look.Flight == GoalFlight.None) return;
        if (Look.Flight == GoalFlight.Grow)
        {
            Thing.Scale = Vector2.Zero;
            _ = Thing.ScaleTo(1, Tuning.MissionScaleRandomDuration.Draw());
        }

        await Thing.SlideToWorld(goalPosition, Tuning.MissionMoveRandomDuration.Draw()).With(Tuning.MissionMoveEase);
    }

    public override void DestroySelf()
    {
        _glow?.DestroyEffect();
        _glow = null;
        base.DestroySelf();
    }

    /// <summary>Shows the entity as it is now.</summary>
    protected virtual void Redraw()
    {
        var isGoal = DrawMode == DrawMode.MISSION_FOR_PLACEMENT || (DrawMode == DrawMode.MISSION && Look.GoalFlies);
        string[] names = isGoal && Look.Goal is not null ? [Look.Goal] : Look.Pictures;
        while (_pictures.Count < names.Length) AddPicture();
        for (var i = 0; i < _pictures.Count; i++)
        {
            _pictures[i].Picture = null;
            _pictures[i].Thing.Position = MiddleOfRect;
            if (i < names.Length) Draw(_pictures[i], names[i]);
        }
    }

    /// <summary>Shows and plays a moment of the piece's life, and ends when the board may go on.</summary>
    protected async Task React(Reaction reaction, bool ignoreEffect = false)
    {
        if (reaction.Sound is { } sound) World.Sounds.Play(sound, volume: reaction.Volume);
        if (reaction.Effect is { } effect && !ignoreEffect) PlayEffect(LookWords.Fill(effect, Entity));
        if (reaction.Vanishes) _pictures.ForEach(picture => picture.Picture = null);
        if (reaction.Shrinks > 0) _shrinking = Shrink(reaction.Shrinks);
        if (reaction.Lasts > 0) await Wait.Delay((int)(1000 * reaction.Lasts), WhileLive);
    }

    /// <summary>Over the board, where the piece is. It outlives the piece.</summary>
    protected EffectHandler? PlayEffect(string name)
    {
        var effect = EffectHandler.CreateEffect(name, Board?.CameraOffset);
        if (effect is not null) effect.Thing.WorldPosition = Thing.WorldPosition;
        return effect;
    }

    // A colour that is still open, or that the kind doesn't come in, borrows the first colour's picture: dark or grey.
    private void Draw(Sprite sprite, string name)
    {
        var color = Entity.GetColor();
        var own = World.Pictures.Find(LookWords.Fill(name, Entity));
        sprite.Picture = own ?? (color == ColorIndex.NONE ? null : World.Pictures.Find(LookWords.Fill(name, Entity, new(0))));
        sprite.IsGrey = own is null && color != ColorIndex.RANDOM;
        sprite.Tint = own is null && color == ColorIndex.RANDOM ? Dark : Color.White;
    }

    private void AddPicture()
    {
        var sprite = new Sprite { Cut = Cut, Order = _pictures.Count };
        _pictures.Add(sprite);
        Thing.Add(new Thing("Picture", sprite) { Scale = new(Picture.PerWorldUnit) });
    }
}
