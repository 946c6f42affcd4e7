namespace KestovarWords.Engine;

/// Has a place in the order from back to front: what is drawn, what can be hit, and what changes the order of others.
public abstract class Layered : Component;
