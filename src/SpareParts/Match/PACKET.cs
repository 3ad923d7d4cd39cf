namespace Tarnwick.MultiPlayer;

/// <summary>The first byte of a message: what it is about.</summary>
internal enum PACKET : byte { READY = 1, PLAY, FIN, REQFIN, REMATCH }
