using Dovudaz.BaseSerializer;
using VelModule.Records;

namespace Dovudaz.BinarySerializer;

/// <summary>Reads and writes levels in the format that the game ships with.</summary>
public static class BinarySerializationManager
{
    /// <exception cref="InvalidDataException">The level is damaged. The board is unchanged or empty.</exception>
    public static void Load(IGameController controller, byte[] bytes) =>
        LevelConverter.Load(Read(bytes, controller.Initializer), controller);

    public static byte[] Save(IGameController controller) => Write(LevelConverter.Save(controller), controller.Initializer);

    public static LevelData Read(byte[] bytes, IGameInitializer initializer) =>
        (LevelData)RecordForms.Of(typeof(LevelData)).Read(new BinaryRecordReader(bytes), new LevelSerializer(initializer))!;

    public static byte[] Write(LevelData level, IGameInitializer initializer)
    {
        var writer = new BinaryRecordWriter();
        RecordForms.Of(typeof(LevelData)).Write(writer, level, new LevelSerializer(initializer));
        return writer.ToArray();
    }
}
