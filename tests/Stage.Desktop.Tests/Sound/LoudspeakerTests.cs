using System.Diagnostics;

namespace Coppermere.Stage.Desktop.Tests;

public sealed class LoudspeakerTests
{
    private const int DamagedFiles = 300;

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(20);
    private static readonly string MusicFile = Path.Combine(AppContext.BaseDirectory, "content", "sounds", "bgm_play.ogg");

    private string _folder;
    private ErrorLog _log;

    [SetUp]
    public void Open() => (_folder, _log) = (Directory.CreateTempSubdirectory().FullName, new());

    [TearDown]
    public void Close() => _log.Dispose();

    [Test]
    public void Damaged_or_hanging_files_affect_only_their_own_sound()
    {
        File.Copy(MusicFile, PathOf("whole.ogg"));
        File.WriteAllText(PathOf("broken.ogg"), "no music");
        File.WriteAllText(PathOf("crack.wav"), "no sound");
        if (!OperatingSystem.IsWindows()) Process.Start("mkfifo", PathOf("silent.ogg")).WaitForExit(); // a pipe without a writer: opening it never returns
        var speaker = Loudspeaker.TryOpen(_folder);
        if (speaker is null) Assert.Ignore("This machine can't play.");

        var sounds = Task.Run(() =>
        {
            IPlayingSound[] playing =
                [.. new[] { "whole", "broken", "silent" }.Select(name => speaker.Play(name, volume: 1, loops: true)).OfType<IPlayingSound>()];
            SpinWait.SpinUntil(() => Step() && !playing[1].IsPlaying, Timeout);
            return playing;
        });
        Assert.That(sounds.Wait(2 * Timeout), "the game goes on");
        Assert.That(sounds.Result.Select(sound => sound.IsPlaying), Is.EqualTo(new[] { true, false, true }[..sounds.Result.Length]));
        Assert.That(_log.Errors, Has.Count.EqualTo(2));
        Assert.That(speaker.Play("broken", volume: 1, loops: true), Is.Not.Null, "otherwise the game would try again in every frame");
        speaker.Finish();

        bool Step()
        {
            speaker.Step();
            return true;
        }
    }

    [Test]
    public void Sounds_can_be_paused_after_music_was_stopped()
    {
        File.Copy(MusicFile, PathOf("music.ogg"));
        var speaker = Loudspeaker.TryOpen(_folder);
        if (speaker is null) Assert.Ignore("This machine can't play.");
        var music = (StreamedSound)speaker.Play("music", volume: 1, loops: true)!;
        music.Feed.PutBack([Await(music.Feed)!]);
        speaker.Step();
        music.Stop();
        Assert.DoesNotThrow(speaker.Pause);
        Assert.DoesNotThrow(speaker.Resume);
        speaker.Finish();
    }

    [Test]
    public void Music_continues_with_blocks_that_were_not_played()
    {
        using var feed = new MusicFeed(MusicFile, loops: true);
        byte[][] first = [.. Enumerable.Range(0, 12).Select(_ => Await(feed)!)];
        feed.PutBack(first[10..]);
        feed.PutBack(first[8..10]);
        Assert.That(Enumerable.Range(0, 4).Select(_ => Await(feed)), Is.EqualTo(first[8..]));
        Assert.That(first, Is.Unique);
    }

    [Test]
    public void Damaged_music_ends_instead_of_hanging()
    {
        var original = File.ReadAllBytes(MusicFile).AsSpan(0, 60_000).ToArray();
        var stuck = ParallelEnumerable.Range(0, DamagedFiles).Where(seed =>
        {
            var random = new Random(seed);
            var bytes = original[..random.Next(original.Length)];
            // Half of the files are damaged only in the first 6000 bytes, which contain the decoder's tables.
            var reach = seed % 2 == 0 ? bytes.Length : Math.Min(bytes.Length, 6000);
            for (var flips = random.Next(20); flips > 0 && reach > 0; flips--) bytes[random.Next(reach)] ^= (byte)(1 << random.Next(8));
            File.WriteAllBytes(PathOf($"{seed}.ogg"), bytes);
            using var feed = new MusicFeed(PathOf($"{seed}.ogg"), loops: false);
            return !SpinWait.SpinUntil(() => feed.Take() is null && feed.HasEnded, Timeout);
        });
        Assert.That(stuck, Is.Empty);
    }

    private static byte[]? Await(MusicFeed feed)
    {
        byte[]? block = null;
        SpinWait.SpinUntil(() => (block = feed.Take()) is not null, Timeout);
        return block;
    }

    private string PathOf(string name) => Path.Combine(_folder, name);
}
