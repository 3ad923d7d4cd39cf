namespace Custom;

/// <summary>Makes each of the game's special pieces with equal chance, whatever the level stores.</summary>
public sealed class CustomCreateSpecialPiecePanel(IReadOnlyList<CreatorDetail> specialPieces) : CreateSpecialPiecePanel(specialPieces)
{
    private const int Weight = 100;

    public override void OnCreateAfterLoad(IGameController controller, Tile tile) => SetParameter(new MysteryParameter
    {
        GeneratableEntities = [.. controller.Initializer.SpecialPieceEntities.Select(detail => new MysteryProbability(detail.Entity, Weight))],
    });
}

/// <summary>A carpet on which no piece falls.</summary>
public sealed class CustomRollUp : RollUp
{
    public CustomRollUp(PathType type, Direction input, Direction output) : base(type, input, output) =>
        ChangeRules(removed: Rules.CanPassThrough);
}

/// <summary>A jar of jam. When it is full, it takes all fruits of its colour.</summary>
public sealed class CustomFillColorPiece(ColorIndex color) : FillColorPiece(color)
{
    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new CustomHitSameColorAbility(Color, CustomHitSameColorAbility.Type.JAMJAR);
}
