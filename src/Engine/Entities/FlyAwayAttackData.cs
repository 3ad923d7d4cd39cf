namespace Dovudaz;

/// <summary>Aims again when its target goes before the fly-away has arrived.</summary>
public interface IFlyAwayAttacker
{
    void OnDestroyEntity(IPlayGameController controller, FlyAwayAttackData attack);
}

/// <summary>A fly-away on its way. While it aims at an entity, the board is not settled before it has arrived.</summary>
/// <param name="startTile">Null for what was chosen in the air.</param>
/// <param name="targetEntity">Null when it aims at the tile itself.</param>
public sealed class FlyAwayAttackData(IFlyAwayAttacker ability, Tile? startTile, Tile targetTile, Entity? targetEntity)
{
    public IFlyAwayAttacker Ability => ability;

    public Tile? StartTile => startTile;

    public Tile TargetTile { get; internal set; } = targetTile;

    public Entity? TargetEntity { get; internal set; } = targetEntity;

    public void OnDestroyEntity(IPlayGameController controller) => ability.OnDestroyEntity(controller, this);
}
