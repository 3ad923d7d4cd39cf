using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

public static class FirebaseDatabaseExtension
{
    /// <summary>Changes what is there, and only if something is. Tries again where nobody answers, and gives up in the end.</summary>
    /// <param name="dbRef">The place.</param>
    /// <param name="transaction">Gets the value, perhaps several times, and gives the new one. Null leaves it as it is.</param>
    public static async Task<TransactionCheckResult> TryRunTransaction(this DatabaseReference dbRef, Func<JsonNode, JsonNode?> transaction)
    {
        var (isSuccess, isDeclined) = (false, false);
        var isAnswered = await Retry.Run(async () =>
        {
            isSuccess = await dbRef.Database.Change(dbRef.Path, value =>
            {
                var changed = value is null ? null : transaction(value);
                isDeclined = value is not null && changed is null;
                return changed;
            });
            return true;
        });
        return new(isSuccess, isDeclined || !isAnswered);
    }
}
