using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>Data of a realtime database. Each player has a <see cref="LocalDatabase"/>, and all of them share one tree.</summary>
/// <param name="journal">Stores the data and shares it with other programs. Without a journal, the data is lost when the program ends.</param>
public sealed class DataTree(IJournal? journal = null)
{
    private const string DisconnectKey = ".gone"; // top-level key: for each client, the paths to remove when it disconnects

    private readonly Lock _lock = new();
    private readonly JsonObject _root = [];

    /// <summary>Raised with the changed paths, on the thread that made or found the change. An empty path means that everything changed.</summary>
    internal event Action<IReadOnlyCollection<string>>? Changed;

    /// <summary>Other programs may change the data. <see cref="Changed"/> is then raised only after the journal has been read.</summary>
    internal bool IsShared => journal is not null;

    /// <summary>Runs a transaction with exclusive access to the tree. Changes are rolled back when an exception is thrown.</summary>
    /// <param name="work">Runs on a background thread if there is a journal.</param>
    public async Task<T> RunTransaction<T>(Func<TreeTransaction, T> work)
    {
        if (journal is null) return Run(work);
        return await Task.Run(() => journal.RunExclusively(() =>
        {
            ReadJournal(journal);
            return Run(work);
        }));
    }

    internal async Task<JsonNode?> Read(string path)
    {
        await CatchUp();
        return ReadCached(path);
    }

    /// <summary>Returns the value as last known, without reading the journal.</summary>
    internal JsonNode? ReadCached(string path)
    {
        lock (_lock) return TreeTransaction.Find(_root, path)?.DeepClone();
    }

    internal Task CatchUp() => journal is null ? Task.CompletedTask : Task.Run(() => ReadJournal(journal));

    internal async Task RemoveOnDisconnect(string client, string path)
    {
        if (journal is not null) await Task.Run(() => journal.Register(client));
        await RunTransaction(transaction =>
        {
            transaction.Write($"{DisconnectKey}/{client}/{(transaction.Read($"{DisconnectKey}/{client}") as JsonObject)?.Count ?? 0}", path);
            return true;
        });
    }

    internal Task Leave(string client) => RunTransaction(transaction => RemovePathsOf(transaction, client));

    /// <summary>Runs the pending removals of clients whose programs have ended without disconnecting.</summary>
    internal async Task CleanUpDisconnected()
    {
        if (journal is null || ReadCached(DisconnectKey) is not JsonObject clients) return;
        foreach (var (client, _) in clients)
            if (!await Task.Run(() => journal.IsRunning(client))) await Leave(client);
    }

    private static bool RemovePathsOf(TreeTransaction transaction, string client)
    {
        if (transaction.Read($"{DisconnectKey}/{client}") is not JsonObject paths) return false;
        foreach (var path in paths.Select(path => $"{path.Value}").ToArray()) transaction.Write(path, null);
        transaction.Write($"{DisconnectKey}/{client}", null);
        return true;
    }

    private T Run<T>(Func<TreeTransaction, T> work)
    {
        TreeTransaction transaction;
        T answer;
        lock (_lock)
        {
            transaction = new(_root);
            try
            {
                answer = work(transaction);
                if (transaction.HasChanged)
                    journal?.Write(
                        transaction.ToLine(),
                        () => new JsonArray([.. _root.Select(child => new JsonArray(child.Key, child.Value?.DeepClone()))]).ToJsonString());
            }
            catch
            {
                transaction.Undo();
                throw;
            }
        }
        if (transaction.HasChanged) Changed?.Invoke([.. transaction.Paths]);
        return answer;
    }

    private void ReadJournal(IJournal journal)
    {
        var changed = new HashSet<string>();
        lock (_lock)
        {
            var lines = journal.Read(out var isReset);
            if (isReset)
            {
                _root.Clear();
                changed.Add("");
            }
            foreach (var line in lines) Replay(line, changed);
        }
        if (changed.Count > 0) Changed?.Invoke(changed);
    }

    private void Replay(string line, HashSet<string> changed)
    {
        try
        {
            foreach (var change in JsonNode.Parse(line)!.AsArray())
            {
                var path = (string)change![0]!;
                TreeTransaction.Set(_root, path, change[1]);
                changed.Add(path);
            }
        }
        catch (Exception error) // the line may come from another program; later lines are still valid
        {
            Debugger.Error($"Skipping a damaged line of the database journal: {error.GetType().Name}"); // the error message may contain private data
        }
    }
}
