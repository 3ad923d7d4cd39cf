using Dovudaz.BaseSerializer;

namespace Dovudaz.JsonSerializer;

/// <summary>Reads and writes levels as JSON, for exchange with other tools. The level editor also stores its drafts like this.</summary>
public static class JsonSerializationManager
{
    /// <exception cref="InvalidDataException">The level is damaged. The board is unchanged or empty.</exception>
    public static void Load(IGameController controller, string jsonString) =>
        LevelConverter.Load(Read(jsonString, controller.Initializer), controller);

    public static string Save(IGameController controller) => Write(LevelConverter.Save(controller), controller.Initializer);

    public static LevelData Read(string json, IGameInitializer initializer) =>
        JsonRecordReader.Read(json, reader => (LevelData?)RecordForms.Of(typeof(LevelData)).Read(reader, new(initializer)))
        ?? throw new InvalidDataException("The text contains no level.");

    /// <inheritdoc cref="JsonRecordWriter.Write"/>
    public static string Write(LevelData level, IGameInitializer initializer, bool isIndented = false) =>
        JsonRecordWriter.Write(writer => RecordForms.Of(typeof(LevelData)).Write(writer, level, new(initializer)), isIndented);
}
