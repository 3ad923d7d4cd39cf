namespace Custom;

/// <summary>A panel that creates all special pieces of the game with equal probability, and ignores the level's settings.</summary>
public sealed class CustomCreateSpecialPiecePanel(IReadOnlyList<CreatorDetail> specialPieces) : CreateSpecialPiecePanel(specialPieces, Weight)
{
    private const int Weight = 100;

    public override void OnCreateAfterLoad(IGameController controller, Tile tile) => SetParameter(new MysteryParameter
    {
        GeneratableEntities = [.. controller.Initializer.SpecialPieceEntities.Select(detail => new MysteryProbability(detail.Entity, Weight))],
    });
}
