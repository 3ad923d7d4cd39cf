namespace Custom;

/// <summary>Grow pieces pause for a turn only if one of them was damaged itself, not something above it.</summary>
public sealed class CustomCheckGrowStep() : CheckGrowStep(displayType: 0)
{
    public override void OnDestroyEntity(Tile tile, Entity entity) => IsDamaged |= IsGrowEntity(entity);
}
