namespace Custom;

/// <summary>Hits all pieces of a color. The type names the cause.</summary>
public sealed class CustomHitSameColorAbility : HitSameColorAbility
{
    public CustomHitSameColorAbility(ColorIndex color, Type type) => (Color, CustomType) = (color, type);

    public enum Type
    {
        /// <summary>A full jam jar.</summary>
        JAMJAR = 0,

        /// <summary>The magic wand booster.</summary>
        MAGIC_WAND = 1,
    }

    public Type CustomType { get; }

    /// <summary>If there is no color yet, uses the color of the touched fruit.</summary>
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (Color == ColorIndex.RANDOM && targets is [{ Piece: IColor touched }, ..]) Color = touched.Color;
        return base.Run(controller, targets);
    }
}
