using System.Text.Json.Nodes;
using Google.FlatBuffers;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Tests;

/// <summary>The bytes beside these tests were made by the format's own compiler, not by our code.</summary>
public sealed class ReadingTests
{
    private static readonly string Samples = Path.Combine(AppContext.BaseDirectory, "Messages/samples");

    private static IEnumerable<string> Names() =>
        Directory.GetFiles(Samples, "*.json", SearchOption.AllDirectories).Select(file => Path.ChangeExtension(Path.GetRelativePath(Samples, file), null));

    [TestCaseSource(nameof(Names))]
    public void What_servers_send_reads_as_they_meant_it(string name) =>
        Check(JsonNode.Parse(File.ReadAllText(Path.Combine(Samples, name + ".json"))), Open(name));

    private static object Open(string name)
    {
        var type = Path.GetFileName(name).Split('.')[0];
        return typeof(EntryReq).Assembly.GetType($"VelModule.TeamRef.{Path.GetDirectoryName(name)}.{type}")!.GetMethod($"GetRootAs{type}", [typeof(ByteBuffer)])!
            .Invoke(null, [new ByteBuffer(File.ReadAllBytes(Path.Combine(Samples, name + ".bin")))])!;
    }

    private static void Check(JsonNode? expected, object? actual)
    {
        Assert.That(actual, Is.Not.Null);
        if (expected is not JsonObject fields)
        {
            Assert.That(actual is bool ? $"{actual}".ToLowerInvariant() : $"{actual}", Is.EqualTo($"{expected}"));
            return;
        }
        foreach (var (field, value) in fields)
        {
            var type = actual.GetType();
            if (value is not JsonArray list)
            {
                Check(value, type.GetProperty(field)!.GetValue(actual));
                continue;
            }
            Assert.That(type.GetProperty(field + "Length")!.GetValue(actual), Is.EqualTo(list.Count));
            for (var i = 0; i < list.Count; i++) Check(list[i], type.GetMethod(field, [typeof(int)])!.Invoke(actual, [i]));
        }
    }
}
