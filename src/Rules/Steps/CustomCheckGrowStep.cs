namespace Custom;

/// <summary>Growth pauses only if a growing piece itself is damaged, not something above it.</summary>
public sealed class CustomCheckGrowStep() : CheckGrowStep(displayType: 0)
{
    public override void OnDestroyEntity(Tile tile, Entity entity) => IsDamaged |= IsGrowEntity(entity);
}
