using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>Initial content of new levels.</summary>
public static class CustomLevelInitializer
{
    /// <summary>Fills the board with fruits of random colors below a row of creators, and adds a goal as an example.</summary>
    public static void LoadDefaultLevel(IGameController controller, int width, int height)
    {
        string[] rows = [new('+', width), .. Enumerable.Repeat(new string('?', width), height - 1)];
        var level = LevelText.Read($"moves: 30\ngoal: destroy a 100\nboard:\n{string.Join('\n', rows)}", controller.Initializer);
        LevelConverter.Load(level, controller);
    }
}
