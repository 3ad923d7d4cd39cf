using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>A reward that is drawn from several.</summary>
/// <param name="Type">What the count means.</param>
/// <param name="ItemId">Its name in the wallet.</param>
/// <param name="Count">Things or minutes.</param>
/// <param name="Probability">Its weight among the others.</param>
public sealed record RewardAndProbInfo(RewardType Type, string ItemId, int Count, int Probability) : RewardInfo(Type, ItemId, Count), IProbabilityItem;
