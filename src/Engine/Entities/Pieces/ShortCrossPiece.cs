namespace Dovudaz;

/// <summary>A special piece that clears the adjacent tiles. Without a color, it doesn't match and isn't activated by a touch.</summary>
public class ShortCrossPiece : ColoredSpecialPiece<ColorParameter>
{
    public ShortCrossPiece(ColorIndex color) : base(EntityIndex.SHORT_CROSS_PIECE, new() { Color = color }) =>
        Ability = new RemoveShortCrossAbility(hasFlyAbility: true);

    protected override EntityRules GetCurrentRules(EntityRules rules) => Color == ColorIndex.NO_COLOR ? rules & ~EntityRules.CanMatch : rules;
}
