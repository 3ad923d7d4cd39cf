using Coppermere.Content;

namespace Coppermere.Foundation.Tests;

public sealed class ResourcesTests
{
    [Test]
    public void Files_are_found_by_path_without_extension()
    {
        var folder = Directory.CreateTempSubdirectory("content");
        folder.CreateSubdirectory("levels");
        File.WriteAllText(Path.Combine(folder.FullName, "velmodule.configuration.json"), "{}");
        File.WriteAllBytes(Path.Combine(folder.FullName, "levels", "12.bytes"), [1, 2]);

        var resources = Resources.InFolder(folder.FullName);
        Assert.That(resources.Text("velmodule.configuration"), Is.EqualTo("{}"));
        Assert.That(resources.Bytes("levels/12"), Is.EqualTo(new byte[] { 1, 2 }));
        Assert.That(resources.Text("velmodule"), Is.Null);
        Assert.That(resources.Bytes("levels/1"), Is.Null);
    }

    [Test]
    public void Updated_file_is_not_combined_with_outdated_ones()
    {
        var resources = Make("1").WithFallback(Make("1 2 2_mask")).WithFallback(Make("1_mask 2 3"));
        Assert.That(new[] { "1", "2", "3" }.Select(level => resources.BytesFromSameSource(level, level + "_mask") is not null),
            Is.EqualTo(new[] { false, true, false }));

        static Resources Make(string names) => Resources.InMemory(names.Split(' ').ToDictionary(name => name, _ => Array.Empty<byte>()));
    }

    [TestCase("3", 3)]
    [TestCase("three", 7, Description = "the newer text is damaged, so the older one is used")]
    public void Newer_text_is_used_unless_it_is_damaged(string newer, int read)
    {
        var before = Resources.Current;
        Resources.Current = Make(newer).WithFallback(Make("7"));
        Assert.That(new Shipped<object>("table", text => int.Parse(text), () => 0).Value, Is.EqualTo(read));
        Resources.Current = before;

        static Resources Make(string text) => Resources.InMemory(new Dictionary<string, byte[]> { ["table"] = System.Text.Encoding.UTF8.GetBytes(text) });
    }

    [Test]
    public async Task No_thread_gets_the_built_in_value_while_another_reads_the_text()
    {
        var before = Resources.Current;
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["table"] = "real"u8.ToArray() });
        using var isRead = new ManualResetEventSlim();
        var readers = 0;
        Shipped<string> shipped = new("table", Read, () => "built-in");
        var first = Task.Run(() => shipped.Value);
        Assert.That(SpinWait.SpinUntil(() => Volatile.Read(ref readers) == 1, 10_000));
        var second = Task.Run(() => shipped.Value);
        Assert.That(SpinWait.SpinUntil(() => Volatile.Read(ref readers) == 2 || second.IsCompleted, 10_000));
        isRead.Set();
        Assert.That((await first, await second), Is.EqualTo(("real", "real")));
        Resources.Current = before;

        string Read(string text)
        {
            Interlocked.Increment(ref readers);
            isRead.Wait();
            return text;
        }
    }
}
