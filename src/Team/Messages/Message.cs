using Google.FlatBuffers;

namespace VelModule.TeamRef;

public static class Message
{
    /// <summary>Serializes a FlatBuffers message. <paramref name="create"/> returns its root table.</summary>
    public static byte[] Build<T>(Func<FlatBufferBuilder, Offset<T>> create) where T : struct
    {
        var builder = new FlatBufferBuilder(1);
        builder.Finish(create(builder).Value);
        return builder.SizedByteArray();
    }
}
