namespace Mirelglow;

public abstract class AbstractJelly : CellContent;
