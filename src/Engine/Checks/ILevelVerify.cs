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
    private readonly List<LevelFlaw> _flaws = [];

    public IReadOnlyList<LevelFlaw> Flaws => _flaws;

    /// <summary>What may be meant so.</summary>
    public IReadOnlyList<string> WarningMessages => [.. _flaws.Where(flaw => !flaw.IsError).Select(flaw => $"{flaw}")];

    /// <summary>What can't be played.</summary>
    public IReadOnlyList<string> ErrorMessages => [.. _flaws.Where(flaw => flaw.IsError).Select(flaw => $"{flaw}")];

    /// <param name="words">With {thing} for the name of what they are about.</param>
    /// <param name="tile">Where it is, if it is in one place.</param>
    /// <param name="thing">What they are about.</param>
    public void AddWarning(string words, Tile? tile = null, Entity? thing = null) => _flaws.Add(new(words, IsError: false, tile, thing));

    /// <inheritdoc cref="AddWarning"/>
    public void AddError(string words, Tile? tile = null, Entity? thing = null) => _flaws.Add(new(words, IsError: true, tile, thing));
}
