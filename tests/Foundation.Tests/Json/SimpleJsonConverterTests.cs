using System.ComponentModel;
using System.Text.Json;
using Utility;
using VelModule.ConfigurationSystem;
using VelModule.SimpleJsonBase;

namespace Coppermere.Foundation.Tests;

public sealed class SimpleJsonConverterTests
{
    [Flags]
    private enum Sides
    {
        Left = 1,
        Right = 2,
    }

    [Test]
    public void Json_has_the_format_of_the_servers()
    {
        var utc = new DateTime(2024, 3, 5, 14, 7, 9, 120, DateTimeKind.Utc);
        var gift = new Gift
        {
            coins = 0.5f,
            note = "",
            none = null,
            marked = null,
            sides = Sides.Left | Sides.Right,
            Title = "Hi",
            utc = utc,
            local = utc.ToLocalTime(),
            plain = DateTime.SpecifyKind(utc, DateTimeKind.Unspecified),
        };

        Assert.That(SimpleJsonConverter.Serialize(gift), Is.EqualTo(
            """{"Title":"Hi","coins":0.5,"sides":"Left, """ +
            """Right","utc":"2024-03-05T14:07:09Z","local":"2024-03-05T14:07:09Z","plain":"2024-03-05T14:07:09"}"""));
    }

    [Test]
    public void Written_values_are_read_back()
    {
        var gift = new Gift { coins = 3, note = "für dich", sides = Sides.Right };
        var read = SimpleJsonConverter.Deserialize<Gift>(SimpleJsonConverter.Serialize(gift))!;

        Assert.That((read.coins, read.note, read.sides), Is.EqualTo((3f, "für dich", Sides.Right)));
    }

    [Test]
    public void Type_names_in_json_are_ignored()
    {
        const string file = """{"$type":"System.IO.FileInfo, System.Runtime","FileName":"x"}""";

        Assert.That(SimpleJsonConverter.Deserialize<object>(file), Is.TypeOf<JsonElement>());
        Assert.That(SimpleJsonConverter.Deserialize<object[]>($"[{file}]"), Is.All.TypeOf<JsonElement>());
        Assert.That(SerializeHelper.Deserialize<object>(file), Is.TypeOf<JsonElement>());
        Assert.That(new Configuration($$"""{"file":{{file}}}""").Get("file", "none"), Is.EqualTo("none"));
    }

    private sealed class Gift
    {
        public float coins;
        public string? note;
        public string? none;

        [DefaultValue("usual")]
        public string? marked = "usual";

        public Sides sides;
        public DateTime utc;
        public DateTime local;
        public DateTime plain;

        public string Title { get; set; } = "";

        public string Shout => Title + "!";
    }
}
