namespace Dovudaz;

/// <summary>Aims again when its target goes before the fly-away has arrived.</summary>
public interface IFlyAwayAttacker
{
    void OnDestroyEntity(IPlayGameController controller, FlyAwayAttackData attack);
}

/// <summary>A fly-away on its way to an entity. The board is not settled before it has arrived.</summary>
public sealed class FlyAwayAttackData(IFlyAwayAttacker ability, Tile startTile, Tile targetTile, Entity? targetEntity)
{
    public IFlyAwayAttacker Ability => ability;

    public Tile StartTile => startTile;

    public Tile TargetTile => targetTile;

    public Entity? TargetEntity => targetEntity;

    public void OnDestroyEntity(IPlayGameController controller) => ability.OnDestroyEntity(controller, this);
}
