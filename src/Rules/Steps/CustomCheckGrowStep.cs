namespace Custom;

/// <summary>Grow pieces pause for a turn only if one of them was hit itself. It isn't enough that a cover on its tile was destroyed.</summary>
public sealed class CustomCheckGrowStep() : CheckGrowStep(displayType: 0)
{
    public override void OnDestroyEntity(Tile tile, Entity entity) => IsDamaged |= IsGrowEntity(entity);
}
