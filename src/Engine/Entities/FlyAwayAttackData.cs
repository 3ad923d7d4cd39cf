namespace Dovudaz;

/// <summary>An ability that sends out fly-away pieces.</summary>
public interface IFlyAwayAttacker
{
    /// <summary>Called when the target was destroyed before the fly-away piece has arrived. Chooses a new target.</summary>
    void OnDestroyEntity(IPlayGameController controller, FlyAwayAttackData attack);
}

/// <summary>A fly-away piece in flight. If it targets an entity, the board doesn't settle before it has arrived.</summary>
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
