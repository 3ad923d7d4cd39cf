namespace VovUzorudid.VelBSConfig;

/// <summary>Staging is for tests, production for players.</summary>
public enum Environment { Staging, Production }
