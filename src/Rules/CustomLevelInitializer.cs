using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>What designers begin a new level with.</summary>
public static class CustomLevelInitializer
{
    /// <summary>Fruits of all colours below a row of creators, and a goal to be changed.</summary>
    public static void LoadDefaultLevel(IGameController controller, int width, int height)
    {
        string[] rows = [new('+', width), .. Enumerable.Repeat(new string('?', width), height - 1)];
        var level = LevelText.Read($"moves: 30\ngoal: destroy a 100\nboard:\n{string.Join('\n', rows)}", controller.Initializer);
        LevelConverter.Load(level, controller);
    }
}
