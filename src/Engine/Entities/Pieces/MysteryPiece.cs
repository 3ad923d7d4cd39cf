namespace Dovudaz;

/// <summary>A coloured piece that leaves something unknown behind.</summary>
public class MysteryPiece : DurableEntity<DurabilityAndColorParameter>, IColor
{
    public MysteryPiece(ColorIndex color, int durability)
        : base(EntityIndex.MYSTERY_PIECE, Layer.PIECE, new() { Color = color, Durability = durability }, Nature.ColoredPiece) =>
        Ability = new MysteryAbility();

    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    protected override bool Shields => false;

    public override ColorIndex GetColor() => Color;

    /// <summary>Levels may store it without durability; it takes a hit all the same.</summary>
    public override void SetParameter(Parameter? parameter)
    {
        base.SetParameter(parameter);
        if (Durability == 0) Durability = 1;
    }
}
