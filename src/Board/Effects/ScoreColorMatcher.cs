namespace Custom;

/// <summary>Color of the score text over an entity.</summary>
public static class ScoreColorMatcher
{
    public static Color GetScoreColor(Entity entity) =>
        PieceLooks.Of(entity) is { ScoresInFruitColor: false } look ? look.ScoreColor : GetScoreColorByColorIndex(entity.GetColor());

    public static Color GetScoreColorByColorIndex(ColorIndex color) => FruitColor.Of(color)?.Score ?? Color.White;
}
