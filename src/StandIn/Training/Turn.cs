namespace Kelto.StandIn;

/// <summary>A question of a talk and what was answered; empty where one of them is no longer known.</summary>
public sealed record Turn(string Asked, string Told);
