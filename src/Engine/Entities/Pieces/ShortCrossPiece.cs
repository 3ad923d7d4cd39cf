namespace Dovudaz;

/// <summary>Clears its neighbours. Without a colour it takes no part in matches, and a touch does not set it off.</summary>
public class ShortCrossPiece : ColoredSpecialPiece<ColorParameter>
{
    public ShortCrossPiece(ColorIndex color) : base(EntityIndex.SHORT_CROSS_PIECE, new() { Color = color }) =>
        Ability = new RemoveShortCrossAbility(hasFlyAbility: true);

    protected override Nature NatureNow(Nature rules) => Color == ColorIndex.NO_COLOR ? rules & ~Nature.CanMatch : rules;
}
