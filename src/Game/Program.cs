Console.WriteLine("Mirelglow");
