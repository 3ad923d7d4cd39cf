namespace VovUzorudid.VelBSConfig;

/// <summary>The servers for trying things out, and those of the players.</summary>
public enum Environment { Staging, Production }
