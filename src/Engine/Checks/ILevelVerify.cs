namespace Dovudaz;

/// <summary>Something that a level has to get right.</summary>
public interface ILevelVerify
{
    string Name { get; }

    /// <param name="controller">The level, loaded and not yet played.</param>
    LevelVerifyResult CheckLevel(IGameController controller);
}

/// <summary>What came of checking many levels.</summary>
public sealed class AllLevelVerifyResult
{
    public int ErrorCount { get; private set; }

    public int WarningCount { get; private set; }

    /// <summary>All messages of a level.</summary>
    public Dictionary<string, List<string>> OutputData { get; } = [];

    public void Add(string level, string message, bool isError)
    {
        if (isError) ErrorCount++;
        else WarningCount++;
        if (!OutputData.TryGetValue(level, out var messages)) OutputData.Add(level, messages = []);
        messages.Add(message);
    }
}

/// <summary>What is wrong with a level, in the order in which it was found.</summary>
public sealed class LevelVerifyResult
{
    private readonly List<string> _warnings = [];
    private readonly List<string> _errors = [];

    /// <summary>What may be meant so.</summary>
    public IReadOnlyList<string> WarningMessages => _warnings;

    /// <summary>What can't be played.</summary>
    public IReadOnlyList<string> ErrorMessages => _errors;

    public void AddWarning(string message) => _warnings.Add(message);

    public void AddError(string message) => _errors.Add(message);
}
