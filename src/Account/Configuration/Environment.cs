namespace VovUzorudid.VelBSConfig;

/// <summary>Which servers the game calls. Staging servers are for tests, production servers for players.</summary>
public enum Environment { Staging, Production }
