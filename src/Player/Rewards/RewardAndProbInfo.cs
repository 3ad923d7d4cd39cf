using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>A reward in a table of rewards that are drawn at random.</summary>
/// <param name="Count">Number of items or minutes, depending on the type.</param>
/// <param name="Probability">Weight, relative to the other rewards.</param>
public sealed record RewardAndProbInfo(RewardType Type, string ItemId, int Count, int Probability) : RewardInfo(Type, ItemId, Count), IProbabilityItem;
