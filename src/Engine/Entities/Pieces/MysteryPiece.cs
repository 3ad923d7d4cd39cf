namespace Dovudaz;

/// <summary>A colored piece that turns into a random entity when it is destroyed.</summary>
public class MysteryPiece : DurableEntity<DurabilityAndColorParameter>, IColor
{
    public MysteryPiece(ColorIndex color, int durability)
        : base(EntityIndex.MYSTERY_PIECE, Layer.PIECE, new() { Color = color, Durability = durability }, EntityRules.ColoredPiece) =>
        Ability = new MysteryAbility();

    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    protected override bool Shields => false;

    public override ColorIndex GetColor() => Color;

    /// <summary>Sets the durability to 1 if the level doesn't store it.</summary>
    public override void SetParameter(Parameter? parameter)
    {
        base.SetParameter(parameter);
        if (Durability == 0) Durability = 1;
    }
}
