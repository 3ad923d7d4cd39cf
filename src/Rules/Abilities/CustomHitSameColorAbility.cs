namespace Custom;

/// <summary>Ability that hits all pieces of one color. The type says what has caused it.</summary>
public sealed class CustomHitSameColorAbility : HitSameColorAbility
{
    public CustomHitSameColorAbility(ColorIndex color, Type type) => (Color, CustomType) = (color, type);

    public enum Type
    {
        /// <summary>A jam jar is full.</summary>
        JAMJAR = 0,

        /// <summary>The player used the magic wand booster.</summary>
        MAGIC_WAND = 1,
    }

    public Type CustomType { get; }

    /// <summary>Hits all pieces of the ability's color. The magic wand takes the color of the fruit on which the player uses it.</summary>
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (Color == ColorIndex.RANDOM && targets is [{ Piece: IColor touched }, ..]) Color = touched.Color;
        return base.Run(controller, targets);
    }
}
