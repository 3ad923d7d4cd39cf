using VelModule.Recorder;

namespace Coppermere.SpareParts.Tests;

public sealed class RecorderTests
{
    private static readonly DateTime Day = new(2024, 3, 5, 14, 7, 9);

    [SetUp]
    public void ForgetAll() => Preferences.Current = new();

    [TestCase(typeof(MemoryRecorder))]
    [TestCase(typeof(PreferencesRecorder))]
    public void Stored_values_are_read_back_unchanged(Type kind)
    {
        var recorder = (IRecorder)Activator.CreateInstance(kind)!;
        Assert.That(recorder.Get("missing", 7), Is.EqualTo(7));
        recorder.Set("number", 3);
        recorder.Set("flag", true);
        recorder.Set("text", "a \"b\"");
        recorder.Set("day", Day);
        recorder.Set("list", new[] { 1, 2 });
        recorder.Set<int?>("perhaps", 4);
        using (Assert.EnterMultipleScope())
        {
            Assert.That(recorder.Get("number", 0), Is.EqualTo(3));
            Assert.That(recorder.Get("flag", false), Is.True);
            Assert.That(recorder.Get<string>("text"), Is.EqualTo("a \"b\""));
            Assert.That(recorder.Get("day", default(DateTime)), Is.EqualTo(Day));
            Assert.That(recorder.Get<int[]>("list"), Is.EqualTo(new[] { 1, 2 }));
            Assert.That(recorder.Get<int?>("perhaps"), Is.EqualTo(4));
            Assert.That(recorder.Get("text", Day), Is.EqualTo(Day), "the text isn't a date");
        }
    }

    [Test]
    public void Document_counts_its_versions_and_deletes_only_its_own_values()
    {
        Preferences.Current.SetInt("coins", 5);
        var document = new PreferencesDocument("A");
        document.Set("log", "x");
        document.SaveAll();
        document.SaveAll();
        Assert.That(new PreferencesDocument("A").Version, Is.EqualTo(2));

        new PreferencesDocument("A").DeleteAll();
        Assert.That(Preferences.Current.Keys, Is.EqualTo(new[] { "coins" }));
    }

    [Test]
    public void Document_is_converted_to_JSON_and_back()
    {
        var document = new MemoryDocument();
        document.Set("moves", 12);
        document.SaveAll();
        var read = DocumentJsonSerializer.Deserialize<MemoryDocument>(DocumentJsonSerializer.Serialize(document))!;
        Assert.That((read.Version, read.Get("moves", 0)), Is.EqualTo((1, 12)));
    }

    [Test]
    public void Preferences_document_keeps_its_types_in_JSON()
    {
        var log = new Log();
        log.Set("moves", 12);
        log.Set("speed", 2.5f);
        log.Set("weight", 3f);
        log.Set("won", true);
        log.Set("name", "12");
        log.Set("day", Day);
        log.Set("list", new[] { 1, 2 });
        var text = DocumentJsonSerializer.Serialize(log);

        Preferences.Current = new();
        var read = DocumentJsonSerializer.Deserialize<Log>(text)!;
        Assert.That((read.Get("moves", 0), read.Get("speed", 0f), read.Get("weight", 0f), read.Get("won", false)), Is.EqualTo((12, 2.5f, 3f, true)));
        Assert.That((read.Get<string>("name"), read.Get("day", default(DateTime)), read.Get<int[]>("list")![1]), Is.EqualTo(("12", Day, 2)));
    }

    [Test]
    public void Values_that_cannot_be_stored_are_refused()
    {
        var recorder = new VelModule.Utility.PreferencesRecorder();
        Assert.That((recorder.Set("kind", new Cake { Kind = typeof(int) }), recorder.HasKey("kind")), Is.EqualTo((false, false)));
        Assert.That((recorder.Set("size", (2, 3)), recorder.Get("size", (0, 0))), Is.EqualTo((true, (2, 3))));
    }

    private sealed class Cake
    {
        public Type? Kind;
    }

    private sealed class Log() : PreferencesDocument("Log");
}
