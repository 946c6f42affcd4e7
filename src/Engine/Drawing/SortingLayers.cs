namespace KestovarWords.Engine;

/// Named sheets that lie over each other, however the objects on them are placed in the tree.
public static class SortingLayers
{
    public const int Default = 0;

    /// From back to front. The numbers are known to others and never change.
    static readonly (string Name, int Id)[] Layers = [("Default", Default), ("Modals", 1912538823)];

    public static int IdOf(string name) => Array.Find(Layers, layer => layer.Name == name).Id;

    public static string NameOf(int id) => Array.Find(Layers, layer => layer.Id == id).Name ?? "";

    /// How far in front a layer lies. An unknown one counts as the default.
    internal static int DepthOf(int id)
    {
        if (id == Default) return 0;
        for (var i = 1; i < Layers.Length; i++)
            if (Layers[i].Id == id)
                return i;
        return 0;
    }
}

/// Sorted among its neighbours by layer, by order, and then by depth.
public interface ISorted
{
    int SortingLayer { get; set; }

    int SortingOrder { get; set; }
}

/// Keeps everything below its object together, as one thing in the order around it.
public sealed class SortingGroup : Layered, ISorted
{
    public int SortingLayer { get; set; }

    public int SortingOrder { get; set; }
}
