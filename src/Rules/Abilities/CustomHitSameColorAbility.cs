namespace Custom;

/// <summary>Hits all pieces of a colour, and tells what has set it off.</summary>
public sealed class CustomHitSameColorAbility : HitSameColorAbility
{
    public CustomHitSameColorAbility(ColorIndex color, Type type) => (Color, CustomType) = (color, type);

    public enum Type
    {
        /// <summary>A jar that is full.</summary>
        JAMJAR = 0,

        /// <summary>The booster.</summary>
        MAGIC_WAND = 1,
    }

    public Type CustomType { get; }

    /// <summary>Without a colour of its own it takes that of the fruit on which it goes off.</summary>
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (Color == ColorIndex.RANDOM && targets is [{ Piece: IColor touched }, ..]) Color = touched.Color;
        return base.Run(controller, targets);
    }
}
