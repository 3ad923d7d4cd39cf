using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

public static class FirebaseDatabaseExtension
{
    /// <summary>
    /// Changes what is there, and only if something is. Tries again where nobody answers or the change fails, and gives up in the end:
    /// the answer tells, and nothing is thrown.
    /// </summary>
    /// <param name="dbRef">The place.</param>
    /// <param name="transaction">Gets the value, perhaps several times, and gives the new one. Null leaves it as it is.</param>
    public static async Task<TransactionCheckResult> TryRunTransaction(this DatabaseReference dbRef, Func<JsonNode, JsonNode?> transaction)
    {
        var (attempt, isSuccess, snapshot) = (new Attempt(transaction), false, default(DataSnapshot));
        var isDone = await Retry.Run(async () =>
        {
            attempt = new(transaction);
            isSuccess = await dbRef.Database.Change(dbRef.Path, attempt.Change);
            snapshot = new(dbRef.Key, attempt.Left);
            return !attempt.HasFailed;
        });
        return new(isSuccess, attempt.IsDeclined || !isDone && !attempt.HasFailed, snapshot);
    }

    private sealed class Attempt(Func<JsonNode, JsonNode?> transaction)
    {
        /// <summary>The value that stays there.</summary>
        public JsonNode? Left { get; private set; }

        public bool IsDeclined { get; private set; }

        public bool HasFailed { get; private set; }

        public JsonNode? Change(JsonNode? value)
        {
            (Left, IsDeclined, HasFailed) = (value?.DeepClone(), false, false);
            if (value is null) return null;
            try
            {
                var changed = transaction(value);
                IsDeclined = changed is null;
                Left = changed?.DeepClone() ?? Left;
                return changed;
            }
            catch (Exception error) // of a record that makes no sense
            {
                Debugger.Error($"A record of teams can't be changed: {error.Message}");
                HasFailed = true;
                return null;
            }
        }
    }
}
