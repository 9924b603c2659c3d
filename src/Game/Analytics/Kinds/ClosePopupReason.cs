namespace Mirelglow;

public enum ClosePopupReason { Unknown = 0, X = 1, Button = 2, Back = 3 }
