using Google.FlatBuffers;

namespace VelModule.TeamRef;

public static class Message
{
    /// <summary>The bytes of one message, whose root is the table that <paramref name="create"/> makes.</summary>
    public static byte[] Build<T>(Func<FlatBufferBuilder, Offset<T>> create) where T : struct
    {
        var builder = new FlatBufferBuilder(1);
        builder.Finish(create(builder).Value);
        return builder.SizedByteArray();
    }
}
