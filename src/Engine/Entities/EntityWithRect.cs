namespace Dovudaz;

/// <summary>
/// An entity that covers a rectangle of tiles: the same object is on all of them. Levels store it, and missions count it, at its root,
/// the lower left tile.
/// </summary>
public abstract class EntityWithRect<T>(
    EntityIndex index, Layer layer, T parameter, EntityRules rules, HitTypes splashedBy = HitTypes.None)
    : EntityWithParameter<T>(index, layer, parameter, (rules & ~EntityRules.CanMoveOnConveyor) | RectRules, splashedBy), IRect where T : AbstractRectParameter
{
    private const EntityRules RectRules = EntityRules.CoversRect | EntityRules.CannotBeHidden | EntityRules.HasChangingRules;

    public int X
    {
        get => Parameter.X;
        set => Parameter.X = value;
    }

    public int Y
    {
        get => Parameter.Y;
        set => Parameter.Y = value;
    }

    public int Width
    {
        get => Math.Max(1, Parameter.Width);
        set => Parameter.Width = value;
    }

    public int Height
    {
        get => Math.Max(1, Parameter.Height);
        set => Parameter.Height = value;
    }

    private bool IsLarge => Width * Height > 1;

    public override bool CanSerialize(Tile tile) => tile.IsRootInRect(this);

    public override bool IsAchievableMission(Tile? tile, Entity missionEntity) =>
        tile?.IsRootInRect(this) == true && base.IsAchievableMission(tile, missionEntity);

    public override void OnCreateInGame(IPlayGameController controller, Tile tile) => this.SetPivot(tile);

    public override void OnMoved(IPlayGameController controller, Tile fromTile, Tile toTile) => this.SetPivot(toTile);

    public override void OnSwapped(Tile current)
    {
        if (!IsLarge) this.SetPivot(current);
    }

    /// <summary>Adds the entity to all tiles of its rectangle. Destroys it if some of them don't exist.</summary>
    public override void InitializeAfterCreateEntity(IGameController controller, Tile tile)
    {
        if (Parameter.Width == 0 || Parameter.Height == 0) (Width, Height) = (1, 1); // the level doesn't set a size
        if (!IsLarge) this.SetPivot(tile);
        if (!tile.IsRootInRect(this)) return;

        var tiles = this.GetTiles(controller);
        if (tiles.Count < Width * Height)
        {
            tile.DestroyEntityForce(Layer, ignoreDestroyMission: true, ignoreEffect: true); // force, because the entity may be indestructible
            return;
        }

        foreach (var covered in tiles)
        {
            if (covered == tile) continue;

            covered.AddOrUpdateEntity(this);
            controller.OnAddEntity(tile, covered, this);
        }
    }

    /// <summary>Places the entity with its lower left corner on the tile. Does nothing if there isn't enough room.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is null || tile.X + Width > controller.Width || tile.Y + Height > controller.Height) return;
        this.SetPivot(tile);
        var covered = this.GetTiles(controller);
        if (AnyTilesInRect(controller, other => IsClosed(other) || other.HasEntity(Index))) return;

        foreach (var other in covered) other.DestroyEntityForce(Layer);
        tile.SetEntity(Clone());
    }

    public override string ToString() => $"({GetType().FullName}: [{X},{Y}],[{Width},{Height}])";

    protected override EntityRules GetCurrentRules(EntityRules rules) =>
        IsLarge ? rules | EntityRules.PreventSwap | EntityRules.PreventGrow | EntityRules.PreventBossMove : rules;

    /// <summary>The entity can't cover this tile.</summary>
    protected bool IsClosed(Tile tile) => !tile.Visible || tile.HasCreator() || (Layer == Layer.PIECE && tile.IsExcludePiece());

    protected bool AnyTilesInRect(IGameController controller, Predicate<Tile> predicate) => this.GetTiles(controller).Exists(predicate);

    /// <summary>True if the ability counts as one hit, no matter how many of the tiles it reaches.</summary>
    protected virtual bool PreventMultiHitByAbility(Ability? hitAbility) => true;

    protected void AddResistanceFromAbility(IPlayGameController controller, Ability? hitAbility)
    {
        if (hitAbility is null || !PreventMultiHitByAbility(hitAbility)) return;
        foreach (var tile in this.GetTiles(controller)) tile.AddResistanceFromAbility(hitAbility);
    }
}
