namespace Custom;

/// <summary>Effects with text over the board: scores and praise.</summary>
public static class TextEffects
{
    public static void Register(World world)
    {
        world.Templates.Add("ScoreEffect", () => new("ScoreEffect", new SortGroup { SortingLayer = "GameEffect", Order = 1 }, new EffectHandler(0.85f))
        {
            ScoreText.Make(),
        });
        if (world.Templates.Find("TextEffect") is { } praise) praise.Finish = effect => effect.Add(TextEffectHandler.Make());
    }
}
