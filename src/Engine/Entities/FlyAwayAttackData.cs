namespace Dovudaz;

/// <summary>Chooses a new target if the old one is destroyed before the fly-away has arrived.</summary>
public interface IFlyAwayAttacker
{
    void OnDestroyEntity(IPlayGameController controller, FlyAwayAttackData attack);
}

/// <summary>A fly-away in flight. If it targets an entity, the board doesn't settle before it has arrived.</summary>
/// <param name="startTile">Null if the target was chosen in flight.</param>
/// <param name="targetEntity">Null if the target is the tile itself.</param>
public sealed class FlyAwayAttackData(IFlyAwayAttacker ability, Tile? startTile, Tile targetTile, Entity? targetEntity)
{
    public IFlyAwayAttacker Ability => ability;

    public Tile? StartTile => startTile;

    public Tile TargetTile { get; internal set; } = targetTile;

    public Entity? TargetEntity { get; internal set; } = targetEntity;

    public void OnDestroyEntity(IPlayGameController controller) => ability.OnDestroyEntity(controller, this);
}
