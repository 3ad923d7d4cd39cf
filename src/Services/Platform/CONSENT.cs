namespace Tarnwick;

/// <summary>Things that the player can agree to: data collection and targeted ads. The answers are stored under these names.</summary>
public enum CONSENT { TOS_Agreed, Targeting_Ads_Agreed }
