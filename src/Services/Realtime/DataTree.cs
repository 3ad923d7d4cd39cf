using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>The values behind a database. Each player has a <see cref="LocalDatabase"/> of his own, and all of them this one.</summary>
/// <param name="journal">Lets it outlive the program, and shows it to other programs. Without one it is forgotten at the end.</param>
public sealed class DataTree(IJournal? journal = null)
{
    private const string WhenGone = ".gone"; // of each guest: the paths of what goes with him

    private readonly Lock _lock = new();
    private readonly JsonObject _root = [];

    /// <summary>Told what has changed, on the thread of whoever did it or found it out. An empty path stands for all.</summary>
    internal event Action<IReadOnlyCollection<string>>? Changed;

    /// <summary>Others may change it without a word to this program.</summary>
    internal bool IsShared => journal is not null;

    /// <summary>Looks at the tree and changes it while nobody else does. All of it comes to be, or, if there is an error, nothing.</summary>
    /// <param name="work">Done beside the game where the tree is kept.</param>
    public async Task<T> Visit<T>(Func<TreeVisit, T> work)
    {
        if (journal is null) return Do(work);
        return await Task.Run(() => journal.Alone(() =>
        {
            ReadJournal(journal);
            return Do(work);
        }));
    }

    internal async Task<JsonNode?> Read(string path)
    {
        await CatchUp();
        return Look(path);
    }

    /// <summary>As it was when it was last heard of.</summary>
    internal JsonNode? Look(string path)
    {
        lock (_lock) return TreeVisit.Find(_root, path)?.DeepClone();
    }

    internal Task CatchUp() => journal is null ? Task.CompletedTask : Task.Run(() => ReadJournal(journal));

    internal async Task RemoveWhenGone(string guest, string path)
    {
        if (journal is not null) await Task.Run(() => journal.Enter(guest));
        await Visit(visit =>
        {
            visit.Write($"{WhenGone}/{guest}/{(visit.Read($"{WhenGone}/{guest}") as JsonObject)?.Count ?? 0}", path);
            return true;
        });
    }

    internal Task Leave(string guest) => Visit(visit => Remove(visit, guest));

    /// <summary>Does what is left to do for those whose programs have ended without a word.</summary>
    internal async Task SeeOff()
    {
        if (journal is null || Look(WhenGone) is not JsonObject guests) return;
        foreach (var (guest, _) in guests)
            if (!await Task.Run(() => journal.IsHere(guest))) await Leave(guest);
    }

    private static bool Remove(TreeVisit visit, string guest)
    {
        if (visit.Read($"{WhenGone}/{guest}") is not JsonObject paths) return false;
        foreach (var path in paths.Select(path => $"{path.Value}").ToArray()) visit.Write(path, null);
        visit.Write($"{WhenGone}/{guest}", null);
        return true;
    }

    private T Do<T>(Func<TreeVisit, T> work)
    {
        TreeVisit visit;
        T answer;
        lock (_lock)
        {
            visit = new(_root);
            try
            {
                answer = work(visit);
                if (visit.HasChanged)
                    journal?.Write(
                        visit.ToLine(), () => new JsonArray([.. _root.Select(child => new JsonArray(child.Key, child.Value?.DeepClone()))]).ToJsonString());
            }
            catch
            {
                visit.Undo();
                throw;
            }
        }
        if (visit.HasChanged) Changed?.Invoke([.. visit.Paths]);
        return answer;
    }

    private void ReadJournal(IJournal journal)
    {
        var changed = new HashSet<string>();
        lock (_lock)
        {
            var lines = journal.Read(out var isAnew);
            if (isAnew)
            {
                _root.Clear();
                changed.Add("");
            }
            foreach (var line in lines) Repeat(line, changed);
        }
        if (changed.Count > 0) Changed?.Invoke(changed);
    }

    private void Repeat(string line, HashSet<string> changed)
    {
        try
        {
            foreach (var change in JsonNode.Parse(line)!.AsArray())
            {
                var path = (string)change![0]!;
                TreeVisit.Set(_root, path, change[1]);
                changed.Add(path);
            }
        }
        catch (Exception error) // whatever others may have written: the lines behind it count all the same
        {
            Debugger.Error($"A damaged line of the database's journal is left out: {error.GetType().Name}"); // what it says may be secret
        }
    }
}
