namespace Custom;

/// <summary>Draws an entity and plays its reactions, as its <see cref="PieceLook"/> describes them.</summary>
public class CustomEntityView : EntityView
{
    private const float MadeSeconds = 0.1f; // time for which the game waits for a new piece, which continues to grow afterwards
    private const float GlowSeconds = 0.1f;
    private const int GlowOrder = 100; // draws the glow above all pictures of the piece
    private const float GleamScale = 1.08f;
    private const float GleamSeconds = 0.6f;

    private static readonly Vector2 GleamPosition = new(-21, 22); // position of the gleam, on the highlight that the pictures of special pieces have

    private PartView? _glow;
    private Task _shrinking = Task.CompletedTask;
    private bool _isGathered;

    public PieceLook Look { get; set; } = new();

    public override bool ChangesNeighbors => Look.ChangesNeighbors;

    protected PieceBody Body { get; } = new();

    /// <summary>Center of an entity that covers several tiles, relative to its lower left tile.</summary>
    private Vector2 MiddleOfRect =>
        Board is { } board && Entity is IRect rect ? new Vector2(rect.Width - 1, rect.Height - 1) * board.TileSize / 2 : Vector2.Zero;

    private static float MatchSeconds => Tuning.MatchDelay / 1000f;

    /// <summary>The view is in the list of goals or on the way there.</summary>
    private bool IsGoal => DrawMode is DrawMode.MISSION or DrawMode.MISSION_FOR_PLACEMENT;

    /// <summary>Reaction to the hit that destroys the piece.</summary>
    protected virtual Reaction FinalHit => Look.FinalHit ?? Look.Hit;

    /// <summary>Entity to draw. Derived views can replace it, for example with a full jar instead of an empty one.</summary>
    protected virtual Entity Shown => Entity;

    protected virtual ColorIndex ShownColor => LookPlaceholders.ColorOf(Entity);

    public override void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        if (Body.Thing.Parent is null) Thing.Add(Body.Thing);
        base.OnCreate(tile, entity, mode, visibleMaxLayer);
        if (Look.Overhangs && mode == DrawMode.GAME) ResetRenderers("Game", default);
        _isGathered = false;
        _glow?.Hide();
        _shrinking = Task.CompletedTask;
        Body.Reset();
        Redraw();
    }

    public override void OnUpdate(Tile? tile, Entity entity, Layer visibleMaxLayer)
    {
        base.OnUpdate(tile, entity, visibleMaxLayer);
        if (Look.ChangesAfter > 0 && DrawMode == DrawMode.GAME) RedrawLater().Forget();
        else Redraw();
    }

    public override void FallIn(float height, float delay) => Body.FallIn(height, delay, () =>
    {
        World.Sounds.Play("block_fall");
        Body.Squash(Tuning.Squash.At(1), Tuning.SquashSeconds);
    });

    public override void OnMatch(PlayGameView view, Tile start, Tile end)
    {
        if (!Look.Gathers || _isGathered || !start.CanMove() || !start.CanMerge()) return;
        _isGathered = true;
        Walk.State = MovingState.DESTROYED;
        Thing.SlideTo(view.GetTilePosition(end) - view.GetTilePosition(start), MatchSeconds).With(Ease.InQuad);
        if (Look.Glow is null) return;
        if (_glow is null) Thing.Add((_glow = new(GlowOrder)).Thing);
        _glow.Show(Look.Glow, Entity, ShownColor);
        _glow.Sprite.Tint = Color.Clear;
        _glow.Sprite.TintTo(Color.White, GlowSeconds);
    }

    public override void OnMatchFailed(Tile tile)
    {
        if (Entity.CanMove()) Body.Rock(9, 0.4f);
    }

    /// <summary>Makes a special piece swell and gleam, to remind the player of it.</summary>
    public void Gleam()
    {
        if (!Look.Gleams) return;
        Body.Swell(GleamScale, GleamSeconds);
        PlayEffect("Gleam", GleamPosition);
    }

    public override Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        if (_isGathered) return Task.CompletedTask;
        var isBroken = entity is IDurability { Durability: <= 0 };
        if (!isBroken || Look.ShowsZero)
        {
            Redraw();
            if (entity is IDurability) Body.Jolt(0.08f, -0.08f);
        }

        return React(isBroken ? FinalHit : Look.Hit);
    }

    public override async Task OnDestroyEntity(PlayGameView view, bool ignoreEffect)
    {
        if (_isGathered) await Wait.Seconds(MatchSeconds, WhileLive);
        else await React((Entity is ICollected { MissionAchieved: true } ? Look.Collected : null) ?? Look.Destroyed, ignoreEffect);
        await _shrinking;
    }

    public override async Task OnMakeEntity(Tile tile, Entity entity, MakeEntityReason reason)
    {
        React(Look.Made).Forget();
        var growing = Enlarge();
        if (GameParametersManager.TestMergeDelay)
        {
            await growing;
            return;
        }

        growing.Forget();
        await Wait.Seconds(MadeSeconds, WhileLive);
    }

    public override Task OnAchieveMission(PlayGameView view, Vector2 goalPosition, Tile? tile, Entity? removedEntity) =>
        Look.Flight.Flies ? Look.Flight.Play(Thing, Goal ?? (() => goalPosition), view.ScaleAtGoals) : Task.CompletedTask;

    public override void DestroySelf()
    {
        Body.Stop();
        base.DestroySelf();
    }

    /// <summary>Replaces the picture that is shown in the list of goals.</summary>
    public void ShowGoal(string picture)
    {
        Look = Look with { Goal = picture };
        Redraw();
    }

    /// <summary>Draws the current state of the entity.</summary>
    protected virtual void Redraw()
    {
        var single = SinglePicture();
        Body.Middle = IsGoal ? Vector2.Zero : MiddleOfRect;
        if (IsGoal) Body.Thing.Scale = new(single is null ? Look.GoalScale : 1);
        var count = single is null ? Look.Parts.Length : 1;
        while (Body.Count < count) Body.Add(Clipping);
        for (var i = 0; i < Body.Count; i++)
        {
            if (i >= count || (single is null && !Shows(i))) Body[i].Hide();
            else Body[i].Show(single ?? Look.Parts[i], Shown, ShownColor);
            Body[i].SetLayer(i < count && single is null && DrawMode == DrawMode.GAME ? Look.Parts[i].On : null);
        }
    }

    /// <summary>Returns whether a picture of the piece is visible with the current number of hits left. In the list of goals, all pictures are.</summary>
    protected virtual bool Shows(int part) =>
        DrawMode == DrawMode.MISSION_FOR_PLACEMENT || Look.Parts[part].MinHits == 0
            || Entity is IDurability durable && durable.Durability >= Look.Parts[part].MinHits;

    protected override void Bounce(Vector2 fallDirection, float height, float delay)
    {
        if (Look.Rocks)
        {
            Body.Rock(fallDirection.X == 0 ? 9 : 14 * -fallDirection.X, 0.5f);
            return;
        }

        Body.Squash(Tuning.Squash.At(height), Tuning.SquashSeconds, delay);
        base.Bounce(fallDirection, height, delay);
    }

    /// <summary>Plays a reaction. The task ends when the game may continue.</summary>
    private async Task React(Reaction reaction, bool ignoreEffect = false)
    {
        if (!reaction.PlaysSoundAtEnd) PlaySound();
        if (reaction.Effect is { } effect && !ignoreEffect)
        {
            var played = PlayEffect(LookPlaceholders.Fill(effect, Entity, ShownColor), reaction.At);
            var shown = Entity;
            if (reaction.Follows) played?.Follow(() => IsLive && Entity == shown ? Thing.PointToWorld(MiddleOfRect + reaction.At) : null);
        }

        if (reaction.Vanishes) Body.Hide();
        if (reaction.ShrinkSeconds > 0) _shrinking = Shrink(reaction.ShrinkSeconds);
        if ((reaction.WaitsLikeMatch ? MatchSeconds : reaction.WaitSeconds) is > 0 and var seconds) await Wait.Seconds(seconds, WhileLive);
        if (reaction.PlaysSoundAtEnd) PlaySound();

        void PlaySound()
        {
            if (reaction.Sound is { } sound) World.Sounds.Play(sound, volume: reaction.Volume);
        }
    }

    /// <summary>Plays an effect at the position of the piece. The effect continues if the piece is removed.</summary>
    protected EffectHandler? PlayEffect(string name, Vector2 at = default)
    {
        // as a child of the board, the effect has the board's scale
        var effect = Board is { } board ? EffectHandler.CreateEffect(name, board.CameraOffset) : null;
        if (effect is not null) effect.Thing.WorldPosition = Thing.PointToWorld(MiddleOfRect + at);
        return effect;
    }

    private async Task RedrawLater()
    {
        await Wait.Seconds(Look.ChangesAfter, WhileLive);
        Redraw();
    }

    // Picture that replaces all others of the piece: in goals, in the editor, and for pieces of any color. Null if there is none.
    private LookPart? SinglePicture()
    {
        if (Look.Goal is not null && !ShownColor.IsReal && (DrawMode == DrawMode.MISSION_FOR_PLACEMENT || (IsGoal && Look.GoalFlies))) return Look.Goal;
        if (DrawMode is DrawMode.EDITOR or DrawMode.EDITOR_FOR_PLACEMENT)
        {
            if (DrawMode == DrawMode.EDITOR_FOR_PLACEMENT && Look.PalettePicture is not null) return Look.PalettePicture;
            if (Look.EditorPicture is not null) return Look.EditorPicture;
            if (ShownColor == ColorIndex.RANDOM && Look.RandomColorPicture is not null) return Look.RandomColorPicture;
        }

        return ShownColor == ColorIndex.ALL ? Look.AnyColor ?? (IsGoal ? Look.Goal : null) : null;
    }
}
