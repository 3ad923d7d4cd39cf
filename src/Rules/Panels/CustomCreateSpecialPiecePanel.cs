namespace Custom;

/// <summary>Makes each of the game's special pieces with equal chance, whatever the level stores.</summary>
public sealed class CustomCreateSpecialPiecePanel(IReadOnlyList<CreatorDetail> specialPieces) : CreateSpecialPiecePanel(specialPieces, Weight)
{
    private const int Weight = 100;

    public override void OnCreateAfterLoad(IGameController controller, Tile tile) => SetParameter(new MysteryParameter
    {
        GeneratableEntities = [.. controller.Initializer.SpecialPieceEntities.Select(detail => new MysteryProbability(detail.Entity, Weight))],
    });
}
