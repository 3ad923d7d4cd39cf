using System.Text.RegularExpressions;
using Google.FlatBuffers;
using VelModule.TeamRef.CommonProtocol;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Tests;

public sealed class WritingTests
{
    private static readonly byte[] ClearStage =
        Message.Build(builder => ClearStageReq.CreateClearStageReq(builder, builder.CreateString("user-1"), userLevel: 149, playLevel: 148));

    /// <summary>The expected bytes were written by hand.</summary>
    private static TestCaseData[] Messages() =>
    [
        new("empty-table", Message.Build(builder => { ClearStageResp.StartClearStageResp(builder); return ClearStageResp.EndClearStageResp(builder); })),
        new("ClearStageReq.no-stars", ClearStage),
        new("EntryReq.no-id", Envelope.Wrap("", "", "Common/clearStage", ClearStage)),
        new("EntryReq.with-id", Envelope.Wrap("user-1", "", "Common/clearStage", ClearStage)),
        new("StarRushState", Message.Build(builder => StarRushProtocol.StarRushState.CreateStarRushState(builder, 1, 2, 3, 4, true))),
        new("EntryResp.state", Message.Build(builder => EntryResp.CreateEntryResp(builder, currStarRushState:
            EntryResp.CreateCurrStarRushStateVectorBlock(builder, Message.Build(inner => StarRushProtocol.StarRushState.CreateStarRushState(inner, 1)))))),
    ];

    [TestCaseSource(nameof(Messages))]
    public void Messages_are_serialized_byte_for_byte(string name, byte[] message) => Assert.That(message, Is.EqualTo(Exact(name)));

    [TestCaseSource(typeof(Sample), nameof(Sample.All))]
    public void Written_messages_can_be_read(Sample sample)
    {
        var builder = new FlatBufferBuilder(1);
        var root = Writer.Create(sample.Table, builder, sample.Values);
        builder.Finish((int)root.GetType().GetField("Value")!.GetValue(root)!);
        ReadingTests.Check(sample.Values, Sample.Open(sample.Table, builder.SizedByteArray()));
    }

    internal static byte[] Exact(string name) => Convert.FromHexString(
        Regex.Replace(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Messages/exact", name + ".hex")), @"#.*|\s", ""));
}
