namespace Custom;

/// <summary>Only damage to the growth itself holds it back, not what happens over it.</summary>
public sealed class CustomCheckGrowStep() : CheckGrowStep(displayType: 0)
{
    public override void OnDestroyEntity(Tile tile, Entity entity) => IsDamaged |= IsGrowEntity(entity);
}
