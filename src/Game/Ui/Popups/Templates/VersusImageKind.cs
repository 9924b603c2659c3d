/*
 * Small and Big index PrefabLibrary's picture dictionaries, so their values matter.
 */
namespace Mirelglow;

public enum VersusImageKind { Small = 0, Big = 1, Max = 2 }
