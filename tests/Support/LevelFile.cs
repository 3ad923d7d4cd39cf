using Dovudaz.BaseSerializer;

namespace Coppermere.Support;

public static class LevelFile
{
    /// <summary>A level as it comes with the game, not yet started.</summary>
    public static CustomPlayGameController Load(int level, int seed = 1)
    {
        CustomPlayGameController session = new(new CustomGameInitializer(), seed: seed);
        var text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "levels", $"{level:000}.txt"));
        LevelConverter.Load(LevelText.Read(text, session.Initializer), session);
        return session;
    }
}
