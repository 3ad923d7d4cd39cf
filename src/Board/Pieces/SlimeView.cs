namespace Custom;

/// <summary>Slime that covers a fruit or a captured piece.</summary>
public sealed class SlimeView : CustomEntityView
{
    private static readonly Reaction Frees = new("CrashSlimeDuck", "slime_crash") { Vanishes = true, WaitSeconds = 0.1f };

    protected override Reaction FinalHit => Tile?.HasEntity(EntityIndex.CAPTURE_PIECE) == true ? Frees : base.FinalHit;
}
