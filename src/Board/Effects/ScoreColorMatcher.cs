namespace Custom;

/// <summary>The colour in which the score of an entity is written over the board.</summary>
public static class ScoreColorMatcher
{
    public static Color GetScoreColor(Entity entity) =>
        PieceLooks.Of(entity) is { ScoresInFruitColor: false } look ? look.ScoreColor : GetScoreColorByColorIndex(entity.GetColor());

    public static Color GetScoreColorByColorIndex(ColorIndex color) => FruitColor.Of(color)?.Score ?? Color.White;
}
