using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

public static class FirebaseDatabaseExtension
{
    /// <summary>
    /// Changes an existing value in a transaction. Repeats the change after errors, up to a limit. Doesn't throw exceptions: the result
    /// shows whether the change succeeded.
    /// </summary>
    /// <param name="dbRef">The node to change.</param>
    /// <param name="transaction">Returns the new value for the current one, or null to change nothing. May be called several times.</param>
    public static async Task<TransactionCheckResult> TryRunTransaction(this DatabaseReference dbRef, Func<JsonNode, JsonNode?> transaction)
    {
        var attempt = new Attempt(transaction);
        var isSuccess = false;
        DataSnapshot? snapshot = null;
        var isDone = await Retry.Run(async () =>
        {
            attempt = new(transaction);
            isSuccess = await dbRef.Database.Change(dbRef.Path, attempt.Change);
            snapshot = new(dbRef.Key, attempt.FinalValue);
            return !attempt.HasFailed;
        });
        return new(isSuccess, attempt.IsDeclined || !isDone && !attempt.HasFailed, snapshot);
    }

    private sealed class Attempt(Func<JsonNode, JsonNode?> transaction)
    {
        /// <summary>The node's value after the attempt, whether or not it was changed.</summary>
        public JsonNode? FinalValue { get; private set; }

        public bool IsDeclined { get; private set; }

        public bool HasFailed { get; private set; }

        public JsonNode? Change(JsonNode? value)
        {
            (FinalValue, IsDeclined, HasFailed) = (value?.DeepClone(), false, false);
            if (value is null) return null;
            try
            {
                var changed = transaction(value);
                IsDeclined = changed is null;
                FinalValue = changed?.DeepClone() ?? FinalValue;
                return changed;
            }
            catch (Exception error) // a damaged record can cause any kind of exception
            {
                Debugger.Error($"Cannot change a team record: {error.Message}");
                HasFailed = true;
                return null;
            }
        }
    }
}
