namespace Tarnwick.MultiPlayer;

/// <summary>Type of a message, stored in its first byte.</summary>
internal enum PACKET : byte { READY = 1, PLAY, FIN, REQFIN, REMATCH }
