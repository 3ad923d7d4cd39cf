namespace Tarnwick;

/// <summary>What a player may agree to. The names are those under which the answers are stored.</summary>
public enum CONSENT { TOS_Agreed, Targeting_Ads_Agreed }
